import { ChevronDownRegular } from "@fluentui/react-icons";
import CircularProgress, { type CircularProgressProps } from "@mui/material/CircularProgress";
import Collapse from "@mui/material/Collapse";
import IconButton from "@mui/material/IconButton";
import Switch from "@mui/material/Switch";
import { useEffect, useState, type ComponentProps, type MouseEvent, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { OptionalCardActionArea } from "./OptionalCardActionArea.tsx";

type Box = ComponentProps<"div">;

export type CardBoxProps = {
  /** A text becomes the card's heading; anything else is drawn as it is. */
  title?: ReactNode;
  required?: boolean;
  status?: RequestStatus;
  children?: ReactNode;
  /** Stands at the end, below a hairline. */
  footer?: ReactNode;
  collapsible?: boolean;
  collapseStartState?: boolean;
  /** While given, opens and closes the card whenever it changes. */
  needOpen?: boolean;
  isError?: boolean;
  /** While given, the header has a switch. */
  visibility?: boolean;
  onChangeVisibility?: (visible: boolean) => void;
  disablePadding?: boolean;
  disableGap?: boolean;
  disableHeaderDivider?: boolean;
  /** No frame of its own, for a place that has one already. */
  disableShadow?: boolean;
  disableBlur?: boolean;
  disableCardAction?: boolean;
  headerProps?: Box & { action?: ReactNode };
  cardProps?: Box;
  bodyProps?: Box;
  footerProps?: Box;
  circularProgressProps?: CircularProgressProps;
};

/** The card in which a page shows one matter: a part of a form, facts of a record, a widget. */
export function CardBox(props: CardBoxProps) {
  const { title, status, children, footer, collapsible = false, collapseStartState = false, needOpen, isError = false } = props;
  const { disablePadding = false, disableGap = false, disableShadow = false, disableBlur = false, disableCardAction = true } = props;
  const { cardProps, bodyProps, footerProps } = props;
  const [isOpen, setOpen] = useState(!collapseStartState);
  const isLoading = status === "loading";

  useEffect(() => {
    if (isError) setOpen(true);
  }, [isError]);
  useEffect(() => {
    if (needOpen !== undefined) setOpen(needOpen);
  }, [needOpen]);

  const frame = disableShadow ? "" : "rounded-lg border border-line bg-surface";
  return (
    <section
      {...cardProps}
      data-closed={isOpen ? undefined : ""}
      className={`CardBox min-w-0 ${frame} ${closeUp} ${cardProps?.className ?? ""}`}
    >
      <OptionalCardActionArea disabledActionArea={disableCardAction}>
        {title && <CardHeader {...props} isOpen={isOpen} toggle={collapsible ? () => setOpen(!isOpen) : undefined} />}
        <Collapse in={isOpen} timeout={200}>
          <div
            {...bodyProps}
            className={`relative flex flex-col ${disablePadding ? "" : `px-4 pb-4 sm:px-5 sm:pb-5 ${title ? "pt-1" : "pt-4 sm:pt-5"}`} ${disableGap ? "" : "gap-5"} ${isLoading ? "*:invisible" : ""} ${bodyProps?.className ?? ""}`}
          >
            {children}
            {isLoading && !disableBlur && (
              <div aria-hidden className="visible! absolute inset-0 z-10 bg-veil p-3">
                <div className="size-full min-h-3 animate-pulse rounded-md bg-skeleton" />
              </div>
            )}
          </div>
          {footer && (
            <div {...footerProps} className={`flex justify-end gap-2 border-t border-line-soft px-4 py-3 ${footerProps?.className ?? ""}`}>
              {footer}
            </div>
          )}
        </Collapse>
      </OptionalCardActionArea>
    </section>
  );
}

// In a CardStack a closed card takes back the gap and the corners towards a closed neighbour.
const closeUp =
  "[.CardStack>.CardBox[data-closed]+&[data-closed]]:-mt-[9px] [.CardStack>.CardBox[data-closed]+&[data-closed]]:rounded-t-none " +
  "[.CardStack>&[data-closed]:has(+.CardBox[data-closed])]:rounded-b-none";

function CardHeader(props: CardBoxProps & { isOpen: boolean; toggle?: () => void }) {
  const { title, required, status, visibility, onChangeVisibility, headerProps, circularProgressProps, isOpen, toggle } = props;
  const { t } = useTranslation("core");
  const { action, className = "", ...rest } = headerProps ?? {};
  const isLoading = status === "loading";
  const name = typeof title === "string" ? title : undefined;

  function press(event: MouseEvent) {
    // a card may lie in something that answers a press itself
    event.stopPropagation();
    const control = (event.target as Element).closest("a, button, input, label");
    if (!control || control.hasAttribute("aria-expanded")) toggle?.();
  }
  return (
    <div
      {...rest}
      role="presentation"
      onClick={toggle && press}
      className={`flex min-h-12 items-center gap-2.5 rounded-[inherit] pr-2 pl-4 sm:min-h-11 sm:pr-3 sm:pl-5 ${toggle ? "cursor-pointer" : ""} ${isOpen ? "" : "hover:bg-hover"} ${className}`}
    >
      <div className="flex min-w-0 flex-1 items-center">
        {name ? <h2 className="truncate text-base font-semibold tracking-[-0.01em] text-ink">{name}</h2> : title}
        {required && <span className="ml-0.5 text-error">*</span>}
      </div>
      {visibility !== undefined && (
        <Switch
          checked={visibility}
          onChange={(_, checked) => onChangeVisibility?.(checked)}
          slotProps={{ input: { "aria-label": name } }}
        />
      )}
      {action ??
        (isLoading && <CircularProgress size={16} thickness={5} color="inherit" className="text-muted" {...circularProgressProps} />)}
      {toggle && !isLoading && (
        <IconButton
          aria-expanded={isOpen}
          aria-label={t(`core:components.cardBox.buttons.${isOpen ? "closeDropdown" : "openDropdown"}`)}
          className="size-6 hover:bg-transparent"
        >
          <ChevronDownRegular fontSize={20} className={`transition-transform ${isOpen ? "rotate-180" : ""}`} />
        </IconButton>
      )}
    </div>
  );
}
