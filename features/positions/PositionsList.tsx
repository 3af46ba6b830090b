import { CountMark } from "#kit/dictionary/CountMark.tsx";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { positions } from "./store.ts";

const rowEnd = ({ usersCount }: { usersCount: number }) => (
  <CountMark text="positions:pages.list.tooltip.usersCount">{usersCount}</CountMark>
);

export const PositionsList = () => <DictionaryListPage of={positions} rowEnd={rowEnd} />;
