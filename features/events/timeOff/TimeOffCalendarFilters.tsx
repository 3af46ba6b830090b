/*
 * Renders the filter form of the leave calendar. The parent owns the filters and passes them in;
 * FilterForm receives them with onChange and the default values, and the fields given a name state
 * which filter they edit. Permissions decide which of the four multi-select fields appear, while
 * country, status and view are rendered without a check.
 */
import { useTranslation } from "react-i18next";
import { FILTERS_LIMIT } from "#core/constants/forms.ts";
import { useCan } from "#core/session/useAuth.ts";
import { DepartmentsMultiSelectField } from "#features/departments/public.ts";
import { LeavePolicyTypesMultiSelectField } from "#features/leave/public.ts";
import { LocationsMultiSelectField } from "#features/locations/public.ts";
import { PositionsMultiSelectField } from "#features/positions/public.ts";
import { UsersStatusFilter } from "#features/users/public.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { FilterForm } from "#kit/list/FilterForm.tsx";
import { CountrySelectField } from "#kit/select/CountrySelectField.tsx";
import { timeOffOptions, defaultTimeOffFilters, type TimeOffFilters } from "./filters.ts";

/**
 * The events: prefix names the i18next namespace, and the rest is the path of the filters block in
 * the calendar texts.
 */
const texts = "events:components.filters";
/**
 * as const keeps variant as the literal "standard" and not string, so the spread props can satisfy
 * a narrow union type. The four multi-select fields share this object and with it the same max.
 */
const multiSelectProps = { variant: "standard", max: FILTERS_LIMIT, fullWidthOptions: true } as const;

/** Filters the leave calendar by employees and leave types. */
export function TimeOffCalendarFilters({ filters, onChange }: { filters: TimeOffFilters; onChange: (filters: TimeOffFilters) => void }) {
  const { t } = useTranslation("events");
  const can = useCan();
  // The label of a view option comes from its own value: withTimeOffs resolves to
  // filters.view.withTimeOffs, "With time-offs" in English. A new value in timeOffOptions
  // therefore needs a text under that key in each language.
  return (
    <FilterForm<TimeOffFilters>
      filters={filters}
      onChange={onChange}
      defaultValues={defaultTimeOffFilters}
      resetLabel={t(`${texts}.buttonLabel.reset`)}
    >
      {() => (
        <>
          {can("leaves.policies.types.read") && <LeavePolicyTypesMultiSelectField {...multiSelectProps} name="policyTypeIds" />}
          {can("locations.module.other.read") && <LocationsMultiSelectField {...multiSelectProps} name="locationIds" />}
          {can("departments.module.read") && <DepartmentsMultiSelectField {...multiSelectProps} name="departmentIds" />}
          {can("positions.module.read") && <PositionsMultiSelectField {...multiSelectProps} name="positionIds" />}
          <CountrySelectField variant="standard" />
          <UsersStatusFilter variant="standard" name="status" isClearable />
          <InputSelectField
            variant="standard"
            name="view"
            label={t(`${texts}.dropdownLabel.view`)}
            placeholder={t(`${texts}.dropdownPlaceholder.view`)}
            options={timeOffOptions.map((value) => ({ value, label: t(`${texts}.view.${value}`) }))}
          />
        </>
      )}
    </FilterForm>
  );
}
