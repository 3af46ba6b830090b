import { useTranslation } from "react-i18next";
import type { Position } from "#common/records/position.ts";
import { DictionaryForm, type DictionaryFormProps } from "#kit/dictionary/DictionaryForm.tsx";
import { DictionaryFormPage } from "#kit/dictionary/DictionaryFormPage.tsx";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { DictionaryRoot } from "#kit/dictionary/DictionaryRoot.tsx";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { positionsDictionary as dictionary } from "./store.ts";

function EmployeeCount({ count }: { count: number }) {
  const { t } = useTranslation("positions");
  return (
    <ClampedTooltip title={t("positions:pages.list.tooltip.usersCount")}>
      <span className="min-w-6 text-right">{count}</span>
    </ClampedTooltip>
  );
}
const rowEnd = ({ usersCount }: Position) => <EmployeeCount count={usersCount} />;

export const PositionsForm = (props: Omit<DictionaryFormProps<Position>, "dictionary">) => (
  <DictionaryForm {...props} dictionary={dictionary} />
);

export const PositionsRouteRoot = () => <DictionaryRoot dictionary={dictionary} />;
export const PositionsListPage = () => <DictionaryListPage dictionary={dictionary} rowEnd={rowEnd} />;
export const PositionsCreatePage = () => <DictionaryFormPage dictionary={dictionary} form={PositionsForm} isNew />;
export const PositionsEditPage = () => <DictionaryFormPage dictionary={dictionary} form={PositionsForm} />;
