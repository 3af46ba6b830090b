import type { RequestStatus } from "#core/requests/errors.ts";

/** What every editor of a person's lists takes. */
export type PersonListProps = {
  /** Dotted path of the list in the form. */
  name?: string;
  fieldBoxClasses?: string;
  className?: string;
  status?: RequestStatus;
  markDirty?: boolean;
};

export type PersonRowProps = { rootName: string; index: number; className?: string; markDirty?: boolean };

/** Fields of a row that stand beside each other, and on phones below. */
export const fieldLine = "flex gap-3 max-sm:flex-col sm:items-start sm:gap-x-4";
/** The same where one row is one line. */
export const denseLine = "flex gap-3 max-sm:flex-col sm:items-start sm:gap-2";

/** For a fact in a box whose two lines are both read to their end. */
export const fullTextProps = {
  disableTruncate: true,
  subTextClassName: "whitespace-normal! wrap-anywhere",
  listItemClassName: "items-start!",
};
