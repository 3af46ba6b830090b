import { MoreVerticalRegular } from "@fluentui/react-icons";
import { Suspense, useRef, useState, type MouseEvent } from "react";
import { useTranslation } from "react-i18next";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { useWasOpen } from "../page/useWasOpen.ts";
import { buttonColors, splitItems } from "./menuItems.ts";
import { SeparateButton } from "./SeparateButton.tsx";
import type { ActionsMenuProps } from "./types.ts";
import { useWindowSteps } from "./useWindowSteps.ts";

const load = () => import("./OpenMenu.tsx");
const OpenMenu = lazyNamed(load, "OpenMenu");
loadWhenIdle(load);

/** The commands of a record or of a page: those that stand as buttons, then the menu with the others. */
export function ActionsMenu({ id, items, color = "default", iconProps, noPadding }: ActionsMenuProps) {
  const { t } = useTranslation("core");
  const isWide = useWindowSteps();
  const button = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  const wasOpen = useWasOpen(isOpen);
  const { separated, entries } = splitItems(items, isWide);
  const label = t("core:components.actionsMenu.buttons.openPopover");
  const close = () => setOpen(false);

  // the button may stand in something that answers a press itself
  function toggle(event: MouseEvent) {
    event.stopPropagation();
    event.preventDefault();
    setOpen(!isOpen);
  }
  return (
    <>
      {separated.map((item, index) => (
        <SeparateButton key={index} item={item} id={id} />
      ))}
      {entries.length > 0 && (
        <ClampedTooltip title={label}>
          <button
            ref={button}
            type="button"
            aria-label={label}
            aria-haspopup="menu"
            aria-expanded={isOpen}
            onClick={toggle}
            className={`icon-button ${buttonColors[color] ?? ""} ${isOpen ? "bg-press text-ink" : ""} ${noPadding ? "size-6" : ""} ${iconProps?.className ?? ""}`}
          >
            <MoreVerticalRegular className="text-[length:var(--menu-icon,20px)]" />
          </button>
        </ClampedTooltip>
      )}
      {wasOpen && entries.length > 0 && (
        <Suspense>
          <OpenMenu open={isOpen} anchor={button} label={label} onClose={close} entries={entries} id={id} />
        </Suspense>
      )}
    </>
  );
}
