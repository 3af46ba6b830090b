/*
 * Puts a list of facts into a card that is always open, or renders nothing if no row would be
 * visible.
 */
import type { ReactNode } from "react";
import type { RequestStatus } from "#core/requests/errors.ts";
import type { CardBoxProps } from "./CardBox.tsx";
import { CardFrame } from "./CardFrame.tsx";
import { InfoRows, shownRows, type InfoBoxRow } from "./InfoBoxRow.tsx";

type InfoBoxProps = {
  title?: ReactNode;
  status?: RequestStatus;
  footer?: ReactNode;
  list: InfoBoxRow[];
  listClassName?: string;
  /** Shows borders around the list and between rows. */
  borders?: boolean;
  disableShadow?: boolean;
  wrapperCardBoxProps?: CardBoxProps["cardProps"];
  headerProps?: CardBoxProps["headerProps"];
};

/** Card with details of a record. Not rendered without details. */
export function InfoBox(props: InfoBoxProps) {
  const { title, list, listClassName = "", borders = false, wrapperCardBoxProps, ...card } = props;
  // Uses the same filter as `InfoRows`, so both agree on what is visible. A divider counts as a
  // row, even alone.
  if (!shownRows(list).length) return null;
  // The list has no bottom border, because each row draws its own and the last one closes the
  // frame.
  const lines = borders ? "border-x border-t border-line-soft *:border-b *:border-line-soft" : `px-1 pb-3 sm:px-2 ${title ? "" : "pt-3"}`;
  return (
    <CardFrame isOpen {...card} title={title} cardProps={wrapperCardBoxProps} disablePadding disableGap disableHeaderDivider>
      <InfoRows list={list} className={`${lines} ${listClassName}`} />
    </CardFrame>
  );
}
