/*
 * Builds the list page of the positions, with the number of employees after each row.
 */
import { RowCount } from "#kit/dictionary/RowCount.tsx";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { positions } from "./store.ts";

/**
 * Asks only for `usersCount`, which has no default here, so records must carry it.
 */
const userCount = ({ usersCount }: { usersCount: number }) => (
  <RowCount tooltipKey="positions:pages.list.tooltip.usersCount">{usersCount}</RowCount>
);

export const PositionsList = () => <DictionaryListPage of={positions} afterNote={userCount} />;
