import { useTranslation } from "react-i18next";
import { fieldEntities } from "#common/records/field.ts";
import type { Dictionary } from "#kit/dictionary/dictionary.ts";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { FilterForm } from "#kit/list/FilterForm.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import type { FieldGroupWithFields } from "./store.ts";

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

type Filters = { entity?: string };

function FieldGroupsFilters({ filters, onChange }: { filters: Filters; onChange: (filters: Filters) => void }) {
  const { t } = useTranslation("fields");
  const label = t("fields:components.form.fieldLabel.entity");
  const options = fieldEntities.map((value) => ({ value, label: t(`fields:constants.entity.${value}`) }));
  return (
    <FilterForm
      filters={filters}
      onChange={onChange}
      defaultValues={{ entity: "" }}
      resetLabel={t("fields:components.filters.buttonLabel.reset")}
    >
      {() => <InputSelectField name="entity" label={label} placeholder={label} variant="standard" isClearable options={options} />}
    </FilterForm>
  );
}

export const FieldGroupsList = ({ dictionary }: { dictionary: Dictionary<FieldGroupWithFields> }) => (
  <DictionaryListPage
    dictionary={dictionary}
    title={title}
    filters={(list) => <FieldGroupsFilters filters={list.filters} onChange={list.updateFilters} />}
  />
);
