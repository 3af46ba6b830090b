import type { CircularProgressProps } from "@mui/material/CircularProgress";
import Collapse from "@mui/material/Collapse";
import { useEffect, useState, type ComponentProps, type ReactNode } from "react";
import type { RequestStatus } from "#core/requests/errors.ts";
import { CardHeader } from "./CardHeader.tsx";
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
  /** A body without padding is parted from its header by a hairline; others have the space for that. */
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
  const { disablePadding = false, disableGap = false, disableHeaderDivider = false, disableShadow = false, disableBlur = false } = props;
  const { disableCardAction = true, cardProps, bodyProps, footerProps } = props;
  const [isOpen, setOpen] = useState(!collapseStartState);
  const isLoading = status === "loading";

  useEffect(() => {
    if (isError) setOpen(true);
  }, [isError]);
  useEffect(() => {
    if (needOpen !== undefined) setOpen(needOpen);
  }, [needOpen]);

  const frame = disableShadow ? "" : "rounded-lg border border-line bg-surface";
  const padding = `px-4 pb-4 sm:px-5 sm:pb-5 ${title ? "pt-1" : "pt-4 sm:pt-5"}`;
  const body = [
    "relative flex flex-col",
    disablePadding ? "" : padding,
    disableGap ? "" : "gap-5",
    title && disablePadding && !disableHeaderDivider ? "border-t border-line-soft" : "",
    // out of sight, but the card keeps its size
    isLoading ? "*:invisible" : "",
    bodyProps?.className,
  ];
  return (
    <section
      {...cardProps}
      data-closed={isOpen ? undefined : ""}
      className={`CardBox min-w-0 ${frame} ${closeUp} ${cardProps?.className ?? ""}`}
    >
      <OptionalCardActionArea disabledActionArea={disableCardAction}>
        {title && <CardHeader {...props} isOpen={isOpen} toggle={collapsible ? () => setOpen(!isOpen) : undefined} />}
        <Collapse in={isOpen} timeout={200}>
          <div {...bodyProps} className={body.filter(Boolean).join(" ")}>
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
