export { LocationsMultiSelectField, LocationsSingleSelectField, noLocationId, noOffice } from "./pickers.tsx";
export { useLocationsCalendarList } from "./store.ts";
