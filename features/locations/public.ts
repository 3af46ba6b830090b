// `noLocationId` is the filter's value for records without an office; `noOffice` maps it to the option's translation key.
export { LocationsMultiSelectField, LocationsSingleSelectField, noLocationId, noOffice } from "./pickers.tsx";
export { useLocationsCalendarList } from "./store.ts";
