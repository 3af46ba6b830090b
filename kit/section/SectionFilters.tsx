import { memo, type ComponentType } from "react";
import type { FieldValues, Resolver } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Permission } from "#common/permissions/index.ts";
import { useCan } from "#core/session/useAuth.ts";
import { InputSelectField } from "../form/InputSelectField.tsx";
import { FilterForm, type FilterCapacity } from "../list/FilterForm.tsx";
import type { Section } from "./section.ts";
import { listTexts } from "./translationKeys.ts";

export type FilterProps = { name: string; variant: "standard"; disabled?: boolean };
export type MultiFilterProps = FilterProps & {
  max?: number;
  /** Whether `max` excludes the values that are already selected. */
  maxWithSelected?: boolean;
  disabledIfNoMax?: boolean;
  fullWidthOptions?: boolean;
};

/** Filter of a list. The total number of values is limited. */
export type FilterField = {
  /** Name in requests. */
  name: string;
  /** Required permissions. */
  needs?: Permission[];
  /** Properties that it filters by, which the user must be able to read. */
  properties?: string | string[];
} & ({ MultiField: ComponentType<MultiFilterProps> } | { SingleField: ComponentType<FilterProps>; empty?: null });

/** Filters of a section's list. */
export type SectionFilter = {
  fields: FilterField[];
  /** Returns a function that checks whether the user can read a property. */
  useCanRead?: () => (property: string) => boolean;
  resolver?: Resolver<FieldValues>;
  /** Converts the form's values to filters of the list, if they differ. */
  toFilters?: (values: FieldValues) => FieldValues;
};

/** Returns the value of an unused filter. That of a single value is "", unless the filter declares null. */
function emptyOf(field: FilterField) {
  if ("MultiField" in field) return [];
  return field.empty === null ? null : "";
}

/** Renders the filters that the user can use. */
export function FilterFields({
  fields,
  useCanRead = () => () => true,
  remain,
  isDisabled,
}: Pick<SectionFilter, "fields" | "useCanRead"> & FilterCapacity<FieldValues>) {
  const can = useCan();
  const canRead = useCanRead();
  const canUse = ({ needs, properties = [] }: FilterField) => {
    const hasPermission = !needs || can({ required: needs });
    return hasPermission && [properties].flat().every(canRead);
  };
  return fields.filter(canUse).map((field) => {
    const { name } = field;
    return "MultiField" in field ? (
      <field.MultiField key={name} name={name} variant="standard" max={remain} maxWithSelected disabledIfNoMax fullWidthOptions />
    ) : (
      <field.SingleField key={name} name={name} variant="standard" disabled={isDisabled(name)} />
    );
  });
}

type SectionFiltersProps = { of: Section<any>; filters: SectionFilter };
type FormProps = { section: Section<any>; definition: SectionFilter; filters: FieldValues; update: (filters: FieldValues) => void };

/** Filter panel of a section's list. */
export function SectionFilters({ of: section, filters: definition }: SectionFiltersProps) {
  const { filters, updateFilters } = section.hooks.useList();
  return <Form section={section} definition={definition} filters={filters} update={updateFilters} />;
}

/** Memoized, because the panel re-renders with each keystroke in the search and each loaded row. */
const Form = memo(function Form({ section, definition, filters, update }: FormProps) {
  const { t } = useTranslation(section.namespace);
  const { fields, useCanRead, resolver, toFilters = (values) => values } = definition;
  return (
    <FilterForm
      filters={filters}
      onChange={(values) => update(toFilters(values))}
      defaultValues={Object.fromEntries(fields.map((field) => [field.name, emptyOf(field)]))}
      resolver={resolver}
      resetLabel={t(listTexts(section).resetFilter)}
    >
      {(capacity) => <FilterFields {...{ fields, useCanRead }} {...capacity} />}
    </FilterForm>
  );
});

type OptionFilterOptions = {
  /** Feature whose form has a field with this name and label. */
  of: string;
  options: readonly string[];
  /** Translation key of the options' names: "constants.entity". */
  texts: string;
  isClearable?: boolean;
};

/** Creates a filter with a fixed set of values, labelled like the field in a feature's form. */
export const formOptionFilter = ({ of, options, texts, isClearable }: OptionFilterOptions) =>
  function FormOptionFilter(props: FilterProps) {
    const { t } = useTranslation(of);
    const label = t(`${of}:components.form.fieldLabel.${props.name}`);
    return (
      <InputSelectField
        {...{ ...props, label, isClearable }}
        placeholder={label}
        options={options.map((value) => ({ value, label: t(`${of}:${texts}.${value}`) }))}
      />
    );
  };
