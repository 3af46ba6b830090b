import { memo, type ComponentProps } from "react";
import type { FieldValues, Resolver } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { InputSelectField } from "../form/InputSelectField.tsx";
import { FilterForm } from "../list/FilterForm.tsx";
import type { Section } from "./section.ts";

/** The members of the panel with their empty values, and its fields. */
export type SectionFilter = {
  empty: FieldValues;
  fields: ComponentProps<typeof FilterForm>["children"];
  resolver?: Resolver<FieldValues>;
  /** Turns what the fields hold into what the list is asked for, where the two differ. */
  toFilters?: (values: FieldValues) => FieldValues;
};

type SectionFiltersProps = { of: Pick<Section<any>, "key" | "hooks">; filters: SectionFilter };
type FormProps = { section: string; of: SectionFilter; filters: FieldValues; update: (filters: FieldValues) => void };

/** The panel that narrows a section's list. */
export function SectionFilters({ of: { key, hooks }, filters: of }: SectionFiltersProps) {
  const { filters, updateFilters } = hooks.useList();
  return <Form section={key} of={of} filters={filters} update={updateFilters} />;
}

/** Its many fields are not drawn anew with each letter of a search and each row that comes. */
const Form = memo(function Form({ section: key, of, filters, update }: FormProps) {
  const { t } = useTranslation(key);
  const { empty, fields, resolver, toFilters = (values) => values } = of;
  return (
    <FilterForm
      filters={filters}
      onChange={(values) => update(toFilters(values))}
      defaultValues={empty}
      resolver={resolver}
      resetLabel={t(`${key}:components.filters.buttonLabel.reset`)}
    >
      {fields}
    </FilterForm>
  );
});

type ChoiceFilterProps = Pick<ComponentProps<typeof InputSelectField>, "isClearable"> & {
  /** Names the feature whose form has a field of this name, with the same label. */
  of: string;
  name: string;
  /** The values, and where their names stand: "constants.entity". */
  options: readonly string[];
  texts: string;
};

/** One of a few values, in the words of the section's form. */
export function ChoiceFilter({ of, name, options, texts, isClearable }: ChoiceFilterProps) {
  const { t } = useTranslation(of);
  const label = t(`${of}:components.form.fieldLabel.${name}`);
  return (
    <InputSelectField
      variant="standard"
      {...{ name, label, isClearable }}
      placeholder={label}
      options={options.map((value) => ({ value, label: t(`${of}:${texts}.${value}`) }))}
    />
  );
}
