/*
 * Renders the filters of the events calendar and reports each change to its owner, without keeping
 * the selection itself. Permissions decide which fields and which layers are offered. `FilterForm`
 * tells the fields how many more values fit into the request, and they use that number to limit or
 * disable themselves. The two visible dates travel through the form as an extra value, so that
 * they are counted, and are taken out again before the selection is reported.
 */
import { memo } from "react";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { DepartmentsMultiSelectField } from "#features/departments/public.ts";
import { LocationsMultiSelectField } from "#features/locations/public.ts";
import type { DaySpan } from "#kit/calendar/items.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { FilterForm } from "#kit/list/FilterForm.tsx";
import { CountrySelectField } from "#kit/select/CountrySelectField.tsx";
import { EventsTypesMultiSelectField } from "../types/pickers.tsx";
import { calendarLayers, defaultFilters, type CalendarFilters, type CalendarLayer } from "./filters.ts";

type EventsCalendarFiltersProps = { filters: CalendarFilters; days: DaySpan; onChange: (filters: CalendarFilters) => void };

const texts = "events:components.filters";
/**
 * Each value is also the last part of its label's translation key, so a new one needs a text as
 * well.
 */
const selections = ["all", "self"] as const;

/** Filters the calendar. */
export const EventsCalendarFilters = memo(function EventsCalendarFilters({ filters, days, onChange }: EventsCalendarFiltersProps) {
  const { t } = useTranslation("events");
  const can = useCan();
  const [canReadPeople, canReadJobs] = [can("users.information.general.other.read"), can("users.information.job.other.read")];
  // Each of the two conditions concerns one layer and is true for the others. Someone who may read
  // people but not jobs is offered birthdays and no anniversaries, and the remaining layers don't
  // depend on either permission.
  const isShown = (layer: CalendarLayer) => (layer !== "birthdays" || canReadPeople) && (layer !== "anniversaries" || canReadJobs);
  // Controls both the locations and the country field.
  const canReadOffices = can("locations.module.self.read");

  // The order of the spreads matters: the defaults fill in what `filters` lacks, and `today` comes
  // last so nothing can replace it. `onChange` drops `today` again, because it isn't part of
  // `CalendarFilters` and would otherwise end up in the owner's stored filters.
  return (
    <FilterForm<CalendarFilters & { today?: string[] }>
      // the request also contains both visible dates, which count towards the limit of filter values
      filters={{ ...defaultFilters, ...filters, today: [days.first, days.last] }}
      onChange={({ today: _, ...selected }) => onChange(selected)}
      defaultValues={defaultFilters}
      resetLabel={t(`${texts}.buttonLabel.reset`)}
    >
      {({ remain }) => {
        // `remain` values can still be added; with `maxWithSelected`, the selected ones do not count towards `max`
        const multiSelectProps = { variant: "standard", max: remain, disabledIfNoMax: true, fullWidthOptions: true } as const;
        // A single select has no `max` to lower, so it is disabled as a whole once no more values
        // fit.
        const selectProps = { variant: "standard", disabled: remain === 0 } as const;
        // A field hidden by a permission is not rendered at all, but its value in `filters` is not
        // cleared here. The view and status fields need no permission.
        return (
          <>
            <InputSelectField
              {...selectProps}
              name="view"
              label={t(`${texts}.dropdownLabel.view`)}
              placeholder={t(`${texts}.dropdownPlaceholder.view`)}
              options={calendarLayers.filter(isShown).map((value) => ({ value, label: t(`${texts}.view.${value}`) }))}
            />
            {canReadOffices && <LocationsMultiSelectField {...multiSelectProps} name="locationIds" />}
            {can("departments.module.read") && <DepartmentsMultiSelectField {...multiSelectProps} name="departmentIds" maxWithSelected />}
            {canReadOffices && <CountrySelectField {...selectProps} />}
            {can("events.type.module.read") && <EventsTypesMultiSelectField {...multiSelectProps} name="typeIds" maxWithSelected />}
            <InputSelectField
              {...selectProps}
              name="status"
              label={t(`${texts}.dropdownLabel.selection`)}
              placeholder={t(`${texts}.dropdownPlaceholder.selection`)}
              options={selections.map((value) => ({ value, label: t(`${texts}.selection.${value}`) }))}
            />
          </>
        );
      }}
    </FilterForm>
  );
});
