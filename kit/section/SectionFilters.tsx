import { memo, type ComponentType } from "react";
import type { FieldValues, Resolver } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Permission } from "#common/permissions/index.ts";
import { useCan } from "#core/session/useAuth.ts";
import { InputSelectField } from "../form/InputSelectField.tsx";
import { FilterForm, type FilterSpace } from "../list/FilterForm.tsx";
import type { Section } from "./section.ts";
import { listTexts } from "./words.ts";

export type FilterProps = { name: string; variant: "standard"; disabled?: boolean };
export type SeveralProps = FilterProps & { max?: number; maxWithSelected?: boolean; disabledIfNoMax?: boolean; fullWidthOptions?: boolean };

/** One of the filters of a list. All of them together hold a limited number of values. */
export type FilterField = {
  /** Its name in requests. */
  name: string;
  /** The keys that somebody needs for it. */
  needs?: Permission[];
  /** The members that it goes by, which the viewer must be allowed to read. */
  reads?: string | string[];
} & ({ Several: ComponentType<SeveralProps> } | { One: ComponentType<FilterProps>; empty?: null });

/** What narrows a section's list. */
export type SectionFilter = {
  fields: FilterField[];
  /** Tells which members of the records the viewer may read. */
  useCanRead?: () => (property: string) => boolean;
  resolver?: Resolver<FieldValues>;
  /** Turns what the fields hold into what the list is asked for, where the two differ. */
  toFilters?: (values: FieldValues) => FieldValues;
};

const emptyOf = (field: FilterField) => ("Several" in field ? [] : field.empty === null ? null : "");

/** The filters that the viewer may use. */
export function FilterFields({
  fields,
  useCanRead = () => () => true,
  remain,
  isOff,
}: Pick<SectionFilter, "fields" | "useCanRead"> & FilterSpace<FieldValues>) {
  const can = useCan();
  const canRead = useCanRead();
  return fields
    .filter(({ needs, reads }) => (!needs || can({ required: needs })) && [reads ?? []].flat().every(canRead))
    .map((field) => {
      const { name } = field;
      return "Several" in field ? (
        <field.Several key={name} name={name} variant="standard" max={remain} maxWithSelected disabledIfNoMax fullWidthOptions />
      ) : (
        <field.One key={name} name={name} variant="standard" disabled={isOff(name)} />
      );
    });
}

type SectionFiltersProps = { of: Section<any>; filters: SectionFilter };
type FormProps = { section: Section<any>; of: SectionFilter; filters: FieldValues; update: (filters: FieldValues) => void };

/** The panel that narrows a section's list. */
export function SectionFilters({ of: section, filters: of }: SectionFiltersProps) {
  const { filters, updateFilters } = section.hooks.useList();
  return <Form section={section} of={of} filters={filters} update={updateFilters} />;
}

/** Its many fields are not drawn anew with each letter of a search and each row that comes. */
const Form = memo(function Form({ section, of, filters, update }: FormProps) {
  const { t } = useTranslation(section.words);
  const { fields, useCanRead, resolver, toFilters = (values) => values } = of;
  return (
    <FilterForm
      filters={filters}
      onChange={(values) => update(toFilters(values))}
      defaultValues={Object.fromEntries(fields.map((field) => [field.name, emptyOf(field)]))}
      resolver={resolver}
      resetLabel={t(listTexts(section).resetFilter)}
    >
      {(room) => <FilterFields {...{ fields, useCanRead }} {...room} />}
    </FilterForm>
  );
});

type Choice = {
  /** Names the feature whose form has a field of this name, with the same label. */
  of: string;
  /** The values, and where their names stand: "constants.entity". */
  options: readonly string[];
  texts: string;
  isClearable?: boolean;
};

/** One of a few values, in the words of the section's form. */
export const choiceFilter = ({ of, options, texts, isClearable }: Choice) =>
  function ChoiceFilter(props: FilterProps) {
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
