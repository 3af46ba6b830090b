/*
 * Prepares a person's results for `PersonListPage`: it sorts them newest first and puts a name
 * column in front of the caller's columns and a date column after them. On phones, a card shows
 * only the name and the relative time. The remaining props are passed on unchanged.
 */
import { useMemo } from "react";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import { PersonListPage, type PersonListPageProps } from "./PersonListPage.tsx";
import type { PersonResult } from "./PersonResultsBox.tsx";

type PersonResultsPageProps<T> = Omit<PersonListPageProps<T>, "list" | "columns" | "card"> & {
  results: readonly T[] | null | undefined;
  nameOf: (result: T) => string | undefined;
  /** Columns between the name and the date. */
  columns?: PersonListPageProps<T>["columns"];
};

/**
 * A shared constant, since a new empty array as the default of `columns` would rebuild the
 * memoized columns on every render.
 */
const none: [] = [];
/**
 * A component rather than a plain function, because it calls a hook and `card` runs once for each
 * result.
 */
const Day = ({ of }: { of: string }) => <RelativeTimeText value={of} timezone={useTimezone().timezone} />;

/** Lists all results of a person, newest first. */
export function PersonResultsPage<T extends PersonResult>({ results, nameOf, columns = none, ...page }: PersonResultsPageProps<T>) {
  const list = useMemo(() => (results ?? none).toSorted((one, other) => other.createdAt.localeCompare(one.createdAt)), [results]);
  // Callers should pass a constant or memoized `nameOf` and `columns`, otherwise the columns
  // change with every render.
  const allColumns = useMemo(
    (): PersonListPageProps<T>["columns"] => [
      {
        title: "name",
        type: "text",
        width: { xs: "3fr" },
        noTypography: true,
        content: (result) => <OverflowText className="font-semibold text-ink">{nameOf(result)}</OverflowText>,
      },
      ...columns,
      { title: "created", type: "date", width: { lg: "1fr" }, content: ({ createdAt }) => createdAt },
    ],
    [columns, nameOf],
  );
  return (
    <PersonListPage
      {...page}
      list={list}
      columns={allColumns}
      card={(result) => ({ name: nameOf(result), content: <Day of={result.createdAt} /> })}
    />
  );
}
