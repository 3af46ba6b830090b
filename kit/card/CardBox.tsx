import type { CircularProgressProps } from "@mui/material/CircularProgress";
import { useEffect, type ComponentProps, type ReactNode } from "react";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useFold } from "../form/useRefusal.ts";
import { useIsPrinted } from "../page/useIsPrinted.ts";
import { CardFrame } from "./CardFrame.tsx";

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
  /** Members of the form around it: one that keeps the form from being sent opens the card. */
  holds?: readonly string[];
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
  const { collapsible = false, collapseStartState = false, needOpen, isError = false, holds } = props;
  const { isOpen, isSudden, setOpen } = useFold(needOpen ?? !collapseStartState, holds);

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
      isSudden={isSudden || isPrinted}
      toggle={collapsible ? () => setOpen(!isOpen) : undefined}
    />
  );
}
