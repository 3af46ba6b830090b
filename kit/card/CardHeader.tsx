import { ChevronDownRegular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import Switch from "@mui/material/Switch";
import { useId, useRef, type MouseEvent } from "react";
import { useTranslation } from "react-i18next";
import { Spinner } from "../feedback/Spinner.tsx";
import type { CardFrameProps } from "./CardFrame.tsx";
import { CardTitle } from "./CardTitle.tsx";

/** Header of a card with its title, switch, action and arrow. */
export function CardHeader(props: CardFrameProps) {
  const { title, required, status, visibility, onChangeVisibility, headerProps, circularProgressProps, isOpen, toggle, hasOwnArrow } =
    props;
  const { t } = useTranslation("core");
  const { action, className = "", ...rest } = headerProps ?? {};
  const isLoading = status === "loading";
  const name = typeof title === "string" ? title : undefined;
  const arrow = useRef<HTMLButtonElement>(null);
  const id = useId();

  function handleClick(event: MouseEvent<HTMLElement>) {
    // Otherwise, a clickable element around the card would handle the click too.
    event.stopPropagation();
    const [header, target] = [event.currentTarget, event.target as Element];
    // React also forwards clicks in portals, such as a menu that the header opened.
    const isInHeader = header.contains(target);
    // `closest` may also find an element around the header, such as a dialog, which does not count as a control.
    const control = target.closest("a, button, input, label, [tabindex]");
    const isOtherControl = control !== arrow.current && header.contains(control);
    if (isInHeader && !isOtherControl) toggle?.();
  }
  return (
    <div
      {...rest}
      role="presentation"
      onClick={toggle && handleClick}
      className={`flex min-h-12 items-center gap-2.5 rounded-[inherit] pr-2 pl-4 sm:min-h-11 sm:pr-3 sm:pl-5 ${toggle ? "cursor-pointer" : ""} ${isOpen ? "" : "hover:bg-hover"} ${className}`}
    >
      <div id={`${id}-title`} className="flex min-w-0 flex-1 items-center">
        {name ? <CardTitle>{name}</CardTitle> : title}
        {required && (
          <span aria-hidden className="ml-0.5 text-error">
            *
          </span>
        )}
      </div>
      {visibility !== undefined && (
        <Switch
          checked={visibility}
          onChange={(_, checked) => onChangeVisibility?.(checked)}
          slotProps={{ input: { "aria-label": name } }}
        />
      )}
      {action ?? (isLoading && <Spinner size={16} color="inherit" className="text-muted" {...circularProgressProps} />)}
      {toggle && !hasOwnArrow && !isLoading && (
        <IconButton
          ref={arrow}
          id={id}
          aria-expanded={isOpen}
          aria-label={t(`core:components.cardBox.buttons.${isOpen ? "closeDropdown" : "openDropdown"}`)}
          aria-labelledby={`${id} ${id}-title`}
          className="hover:bg-transparent sm:size-6"
        >
          <ChevronDownRegular fontSize={20} className={`transition-transform ${isOpen ? "rotate-180" : ""}`} />
        </IconButton>
      )}
    </div>
  );
}
