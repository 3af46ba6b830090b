/*
 * Defines the filter fields above the candidate list, each with the permissions and candidate
 * properties it depends on. The fields share one form: `DayFilter` reads the start date from it to
 * limit the end date, and `checkDateOrder` validates both dates together. Valid values then go
 * through `toFilters`, which turns dates into days and drops nulls before they are used as
 * filters.
 */
import type { ComponentType } from "react";
import { useWatch, type FieldValues, type ResolverResult } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Permission } from "#common/permissions/index.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { EmploymentsFilter } from "#features/employments/public.ts";
import { LocationsMultiSelectField } from "#features/locations/public.ts";
import { PlatformsMultiSelectField } from "#features/platforms/public.ts";
import { StepsMultiSelectField } from "#features/steps/public.ts";
import { UsersMultiSelectField } from "#features/users/public.ts";
import { VacanciesMultiSelectField } from "#features/vacancies/public.ts";
import { DateField } from "#kit/form/DateField.tsx";
import { toDay } from "#kit/form/day.ts";
import { AdditionalContactMultiSelectField } from "#kit/person/AdditionalContactMultiSelectField.tsx";
import type { FilterField, FilterProps, SectionFilter, MultiFilterProps } from "#kit/section/SectionFilters.tsx";
import { useCanRead } from "../useCanRead.ts";
import { CandidatesHiringStatusSelectField, CandidatesStatusFilter } from "./statusFilters.tsx";

const texts = "candidates:components.filters";
/**
 * The order matters: `checkDateOrder` destructures the names as start and end, and `DayFilter`
 * uses index 0 as the lower limit for index 1.
 */
const dateNames = ["createdAtFrom", "createdAtTo"] as const;

/** Creates a filter with its own label and placeholder. */
const withTexts = (name: string, Field: ComponentType<MultiFilterProps & { label: string; placeholder: string }>) =>
  function FilterWithTexts(props: MultiFilterProps) {
    const { t } = useTranslation("candidates");
    // For "recruiter" the label key is `candidates:components.filters.recruiter.label`. The
    // wrapper is created once, when the module loads; creating it during a render would give React
    // a new component type each time and reset the field's state.
    const labels = { label: t(`${texts}.${name}.label`), placeholder: t(`${texts}.${name}.placeholder`) };
    // unlike in other filters, the limit includes the selected records
    return <Field {...props} {...labels} maxWithSelected={false} />;
  };

/**
 * Serves both ends of the date range. The field's name selects its texts, so a new date field
 * needs texts under its own name.
 */
function DayFilter(props: FilterProps) {
  const { t } = useTranslation("candidates");
  const { timezone } = useTimezone();
  // Without a `control` argument, `useWatch` takes the form from context, so this component must
  // be rendered inside a form provider. Watching the start date rerenders the end field as soon as
  // the start changes, which keeps its minimum current.
  const from: DateValue = useWatch({ name: dateNames[0] });
  return (
    <DateField
      {...props}
      timezone={timezone}
      label={t(`${texts}.${props.name}.label`)}
      placeholder={t(`${texts}.${props.name}.placeholder`)}
      allowClear
      minDateTime={props.name === dateNames[1] ? from : undefined}
    />
  );
}

/**
 * Takes its label from `dropdownLabel.contactType`, not from a key made of the field's name, so
 * `withTexts` would not find it.
 */
function ContactFilter(props: MultiFilterProps) {
  const { t } = useTranslation("candidates");
  return <AdditionalContactMultiSelectField {...props} label={t(`${texts}.dropdownLabel.contactType`)} />;
}

/** Reports dates in the wrong order as an error, which prevents the list from reloading. */
function checkDateOrder(values: FieldValues): ResolverResult {
  // Compares days, not moments, so a range that starts and ends on the same day is valid. With
  // only one end set there is nothing to compare. A range from 10 March to 9 March returns an
  // error under `createdAtTo`, so it belongs to the end field, and its message is a translation
  // key, not finished text.
  const [from, to] = dateNames.map((name) => toDay(values[name]));
  if (!from || !to || from <= to) return { values, errors: {} };
  return { values: {}, errors: { createdAtTo: { type: "order", message: `${texts}.createdAtTo.error` } } };
}

/**
 * Shared base for the filters that depend on a candidate's hirings. It is spread first in each
 * field, so keys written after it win: `locationIds` repeats the inherited `needs` in its own list
 * because its `needs` replaces the inherited one.
 */
const hiringFilter: Pick<FilterField, "properties"> = { properties: "linkedVacancies" };
// filters by steps, dates and offices also require the permission to read offices
const restrictedFilter = { ...hiringFilter, needs: ["locations.module.self.read"] satisfies Permission[] };

/** Filters for the list of candidates. Features can add more. */
export const filters: SectionFilter = {
  useCanRead,
  fields: [
    {
      ...hiringFilter,
      name: "vacancyIds",
      needs: ["vacancies.module.read"],
      // `vacancyStatus` comes after the spread, so a value in `props` cannot narrow the choice of
      // vacancies.
      MultiField: (props) => <VacanciesMultiSelectField {...props} vacancyStatus="all" />,
    },
    {
      name: "recruiterIds",
      properties: ["linkedVacancies", "usersCandidates"],
      needs: ["vacancies.module.read"],
      MultiField: withTexts("recruiter", (props) => <UsersMultiSelectField {...props} recruiter />),
    },
    { name: "platformIds", properties: "platformId", needs: ["platforms.module.read"], MultiField: PlatformsMultiSelectField },
    { ...restrictedFilter, name: "stepIds", MultiField: withTexts("step", StepsMultiSelectField) },
    { ...restrictedFilter, name: "reachedStepIds", MultiField: withTexts("reachedStep", StepsMultiSelectField) },
    { ...restrictedFilter, name: "createdAtFrom", SingleField: DayFilter, empty: null },
    { ...restrictedFilter, name: "createdAtTo", SingleField: DayFilter, empty: null },
    {
      ...restrictedFilter,
      name: "locationIds",
      needs: [...restrictedFilter.needs, "candidates.location.other.read"],
      // here, too, the limit includes the selected records
      MultiField: (props) => <LocationsMultiSelectField {...props} maxWithSelected={false} />,
    },
    { name: "status", SingleField: (props) => <CandidatesStatusFilter {...props} isClearable /> },
    { ...hiringFilter, name: "hiringStatus", SingleField: (props) => <CandidatesHiringStatusSelectField {...props} isClearable /> },
    { ...hiringFilter, name: "employmentIds", needs: ["employments.module.read"], MultiField: EmploymentsFilter },
    { name: "contactType", properties: "contacts", MultiField: ContactFilter },
  ],
  resolver: checkDateOrder,
  // Only null counts as unset. Empty lists, empty strings and false are kept: `{ vacancyIds: [],
  // contactType: null }` becomes `{ vacancyIds: [] }`. Dates are converted before the nulls are
  // removed, so a date for which `toDay` returns null is dropped too.
  toFilters: (values: FieldValues) =>
    Object.fromEntries(
      Object.entries(values)
        .map(([name, value]) => [name, dateNames.includes(name as "createdAtTo") ? toDay(value as DateValue) : value])
        .filter(([, value]) => value !== null),
    ),
};
