import type { RequestStatus } from "#core/requests/errors.ts";

/** Common props of editors for a person's lists. */
export type PersonListProps = {
  /** Dotted path of the list. */
  name?: string;
  /** Classes of each entry. */
  fieldBoxClasses?: string;
  className?: string;
  status?: RequestStatus;
  /** Highlights changed fields. */
  markDirty?: boolean;
};

export type PersonRowProps = { rootName: string; index: number; className?: string; markDirty?: boolean };

/** Row of fields, stacked on phones. */
export const fieldLine = "flex gap-3 max-sm:flex-col sm:items-start sm:gap-x-4";
/** Compact row of fields, for single-line rows. */
export const denseLine = "flex gap-3 max-sm:flex-col sm:items-start sm:gap-2";

/** Props of a detail whose two lines are not truncated. */
export const fullTextProps = {
  disableTruncate: true,
  subTextClassName: "whitespace-normal! wrap-anywhere",
  listItemClassName: "items-start!",
};
