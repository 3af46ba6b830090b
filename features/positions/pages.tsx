/*
 * Builds the position pages with `dictionaryPages` from the section in the store, a list that
 * shows the number of employees at the end of each row, and the shared form.
 */
import type { Position } from "#common/records/position.ts";
import { CountMark } from "#kit/dictionary/CountMark.tsx";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { dictionaryPages } from "#kit/dictionary/dictionaryPages.tsx";
import { positions } from "./store.ts";

const rowEnd = ({ usersCount }: Pick<Position, "usersCount">) => (
  <CountMark text="positions:pages.list.tooltip.usersCount">{usersCount}</CountMark>
);

export const { Root, List, Create, View, Edit } = dictionaryPages(positions, {
  List: () => <DictionaryListPage of={positions} rowEnd={rowEnd} />,
  // `sends` comes after the spread props and so overrides one passed in.
  Form: (props) => <DictionaryForm {...props} sends="all" />,
});
