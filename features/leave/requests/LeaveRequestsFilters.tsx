/*
 * Describes the filter fields of the leave request list and turns the entered values into filters.
 * The small components pass on the form props they receive and add translated texts, mostly found
 * through the field's name or value. `filters` ties a field name to its component and, for three
 * of them, to a permission. When the values are applied, `toFilters` builds a plain object from
 * them.
 */
import { useTranslation } from "react-i18next";
import { UsersMultiSelectField } from "#features/users/public.ts";
import { DateField } from "#kit/form/DateField.tsx";
import { toDay } from "#kit/form/day.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import type { FilterProps, SectionFilter, MultiFilterProps } from "#kit/section/SectionFilters.tsx";
import type { DateValue } from "#core/dates/dateTime.ts";
import { LeavePolicyTypesMultiSelectField } from "../pickers.tsx";

const texts = "leave.requests:components.filters";

function ResponsibleFilter(props: MultiFilterProps) {
  const { t } = useTranslation("leave");
  return (
    <UsersMultiSelectField {...props} label={t(`${texts}.responsibleIds.label`)} placeholder={t(`${texts}.responsibleIds.placeholder`)} />
  );
}

/**
 * Serves both dates: the field name is part of the text key, so `startDate` reads
 * `components.filters.startDate.label`. Another date field needs texts under its own name.
 */
function DayFilter(props: FilterProps) {
  const { t } = useTranslation("leave");
  return (
    <DateField {...props} allowClear label={t(`${texts}.${props.name}.label`)} placeholder={t(`${texts}.${props.name}.placeholder`)} />
  );
}

function StatusFilter(props: FilterProps) {
  const { t } = useTranslation("leave");
  // The value doubles as the last part of the status text key. "all" is added separately below
  // because its label is stored with the filter texts.
  const options = ["rejected", "canceled", "approved", "pending"].map((value) => ({
    value,
    label: t(`leave.requests:components.status.${value}`),
  }));
  return (
    <InputSelectField
      {...props}
      isClearable
      label={t(`${texts}.status.label`)}
      placeholder={t(`${texts}.status.placeholder`)}
      options={[...options, { value: "all", label: t(`${texts}.all`) }]}
    />
  );
}

/** Filters for the list of requests. */
export const filters: SectionFilter = {
  fields: [
    { name: "userIds", needs: ["users.module.read"], MultiField: UsersMultiSelectField },
    { name: "responsibleIds", needs: ["users.module.read"], MultiField: ResponsibleFilter },
    { name: "policyTypeIds", needs: ["leaves.policies.types.read"], MultiField: LeavePolicyTypesMultiSelectField },
    { name: "startDate", SingleField: DayFilter, empty: null },
    { name: "endDate", SingleField: DayFilter, empty: null },
    { name: "status", SingleField: StatusFilter },
  ],
  // converts dates to text and leaves out empty values
  toFilters: (values) =>
    Object.fromEntries(
      Object.entries(values).flatMap(([name, value]) => {
        // The name alone decides the conversion, so a field whose name ends in "Date" must hold a
        // date value.
        const filter: unknown = name.endsWith("Date") ? toDay(value as DateValue) : value;
        // An empty array makes `flatMap` drop the entry. This removes null, undefined and "", but
        // an empty list of ids is truthy and stays.
        return filter ? [[name, filter]] : [];
      }),
    ),
};
