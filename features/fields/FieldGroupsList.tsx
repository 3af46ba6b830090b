/*
 * Shows the list of field groups, with a title of two lines for each group and a panel of filters.
 * The section's store supplies the records to both the page and the panel.
 */
import { useTranslation } from "react-i18next";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { fields, type FieldGroupWithFields } from "./store.ts";

/** Shows the group's name and the kind of record with its fields. */
function GroupTitle({ name, entity }: FieldGroupWithFields) {
  const { t } = useTranslation("fields");
  return (
    <>
      <OverflowText component="span" variant="inherit" className="block">
        {name}
      </OverflowText>
      <span className="block text-xs leading-4 font-medium text-muted">{t(`fields:constants.entity.${entity}`)}</span>
    </>
  );
}
/**
 * Defined outside of the component, so the page gets the same function at each render.
 */
const title = (record: FieldGroupWithFields) => <GroupTitle {...record} />;

/**
 * The dynamic import keeps the filter form out of the list's own chunk.
 */
const filters = filterPanel(fields, () => import("./FieldGroupsFilters.tsx"));

export const FieldGroupsList = () => <DictionaryListPage of={fields} title={title} filters={filters} />;
