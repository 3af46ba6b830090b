import { useWasOpen } from "../page/useWasOpen.ts";
import type { CardContentProps } from "./CardBox.tsx";
import { CardHeader } from "./CardHeader.tsx";
import { Fold } from "./Fold.tsx";
import { OptionalCardActionArea } from "./OptionalCardActionArea.tsx";

export type CardFrameProps = CardContentProps & {
  isOpen: boolean;
  /** Opens without animation. */
  skipsAnimation?: boolean;
  /** Only for collapsible cards. */
  toggle?: () => void;
  /** The header's `action` contains the arrow, so none is added. */
  hasOwnArrow?: boolean;
};

/** Appearance of a card. The caller controls whether it is open; its content renders on first opening. */
export function CardFrame(props: CardFrameProps) {
  const { title, status, children, footer, isOpen, skipsAnimation = false } = props;
  const { disablePadding = false, disableGap = false, disableHeaderDivider = false, disableShadow = false, disableBlur = false } = props;
  const { disableCardAction = true, cardProps, bodyProps, footerProps } = props;
  const wasOpen = useWasOpen(isOpen);
  const isLoading = status === "loading";

  const frame = disableShadow ? "" : "rounded-lg border border-line bg-surface";
  const padding = `px-4 pb-4 sm:px-5 sm:pb-5 ${title ? "pt-1" : "pt-4 sm:pt-5"}`;
  const body = [
    "relative flex flex-col",
    disablePadding ? "" : padding,
    disableGap ? "" : "gap-5",
    title && disablePadding && !disableHeaderDivider ? "border-t border-line-soft" : "",
    // Hides the content but keeps its size.
    isLoading ? "*:invisible" : "",
    bodyProps?.className,
  ];
  return (
    <section
      {...cardProps}
      data-closed={isOpen ? undefined : ""}
      className={`CardBox min-w-0 ${frame} ${joinWhenClosed} ${cardProps?.className ?? ""}`}
    >
      <OptionalCardActionArea disabledActionArea={disableCardAction}>
        {title && <CardHeader {...props} />}
        <Fold {...{ isOpen, skipsAnimation }}>
          <div {...bodyProps} className={body.filter(Boolean).join(" ")}>
            {wasOpen && children}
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
        </Fold>
      </OptionalCardActionArea>
    </section>
  );
}

// Inside a CardStack, adjacent closed cards have no gap and no rounded corners between them.
const joinWhenClosed =
  "[.CardStack>.CardBox[data-closed]+&[data-closed]]:-mt-[9px] [.CardStack>.CardBox[data-closed]+&[data-closed]]:rounded-t-none " +
  "[.CardStack>&[data-closed]:has(+.CardBox[data-closed])]:rounded-b-none";
