import { useTranslation } from "react-i18next";
import { fieldEntities } from "#common/records/field.ts";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { ChoiceFilter } from "#kit/section/SectionFilters.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { fields, type FieldGroupWithFields } from "./store.ts";

/** Says below the name whose records the fields belong to. */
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
const title = (record: FieldGroupWithFields) => <GroupTitle {...record} />;

const filters = {
  empty: { entity: "" },
  fields: () => <ChoiceFilter of="fields" name="entity" options={fieldEntities} texts="constants.entity" isClearable />,
};

export const FieldGroupsList = () => <DictionaryListPage of={fields} title={title} filters={filters} />;
