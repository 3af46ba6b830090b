import type { CircularProgressProps } from "@mui/material/CircularProgress";
import { useEffect, type ComponentProps, type ReactNode } from "react";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useFold } from "../form/useInvalidSubmit.ts";
import { useIsPrinted } from "../page/useIsPrinted.ts";
import { CardFrame } from "./CardFrame.tsx";

type Box = ComponentProps<"div">;

/** Content and appearance of a card. */
export type CardContentProps = {
  /** Strings are rendered as the card's heading, other nodes unchanged. */
  title?: ReactNode;
  required?: boolean;
  status?: RequestStatus;
  children?: ReactNode;
  /** Rendered at the end, below a divider. */
  footer?: ReactNode;
  /** State of the switch in the header. If undefined, there is no switch. */
  visibility?: boolean;
  onChangeVisibility?: (visible: boolean) => void;
  disablePadding?: boolean;
  disableGap?: boolean;
  /** Removes the divider that cards without padding have between header and body. */
  disableHeaderDivider?: boolean;
  /** Removes the border, for a card inside another one. */
  disableShadow?: boolean;
  /** Removes the placeholder that covers the content while loading. */
  disableBlur?: boolean;
  /** `false` makes the whole card clickable. */
  disableCardAction?: boolean;
  headerProps?: Box & { action?: ReactNode };
  cardProps?: Box;
  bodyProps?: Box;
  footerProps?: Box;
  circularProgressProps?: CircularProgressProps;
};

export type CardBoxProps = CardContentProps & {
  /** Lets the user open and close the card. */
  collapsible?: boolean;
  /** Renders the card closed at first. */
  collapseStartState?: boolean;
  /** Opens or closes the card whenever the value changes. The user can still toggle it. */
  needOpen?: boolean;
  /** Opens the card when it becomes true. */
  isError?: boolean;
  /** Fields in the card. An error in one of them opens the card. */
  fieldNames?: readonly string[];
};

/** Card for a part of a form, the details of a record, or a widget. */
export function CardBox(props: CardBoxProps) {
  const { collapsible = false, collapseStartState = false, needOpen, isError = false, fieldNames } = props;
  const { isOpen, skipsAnimation, setOpen } = useFold(needOpen ?? !collapseStartState, fieldNames);

  useEffect(() => {
    if (isError) setOpen(true);
  }, [isError, setOpen]);
  useEffect(() => {
    if (needOpen !== undefined) setOpen(needOpen);
  }, [needOpen, setOpen]);

  const isPrinted = useIsPrinted();
  return (
    <CardFrame
      {...props}
      isOpen={isOpen || isPrinted}
      skipsAnimation={skipsAnimation || isPrinted}
      toggle={collapsible ? () => setOpen(!isOpen) : undefined}
    />
  );
}
