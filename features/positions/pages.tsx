import { useTranslation } from "react-i18next";
import type { Position } from "#common/records/position.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { dictionaryPages } from "#kit/dictionary/dictionaryPages.tsx";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { positions } from "./store.ts";

function EmployeeCount({ count }: { count: number }) {
  const { t } = useTranslation("positions");
  return (
    <ClampedTooltip title={t("positions:pages.list.tooltip.usersCount")}>
      <span className="min-w-6 text-right">{count}</span>
    </ClampedTooltip>
  );
}
const rowEnd = ({ usersCount }: Position) => <EmployeeCount count={usersCount} />;

export const { Root, List, Create, Edit } = dictionaryPages(positions, {
  List: (props) => <DictionaryListPage {...props} rowEnd={rowEnd} />,
  Form: (props) => <DictionaryForm {...props} sends="all" />,
});
