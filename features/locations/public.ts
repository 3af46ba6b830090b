export { LocationsMultiSelectField, LocationsSingleSelectField, noLocationId, noOffice } from "./pickers.tsx";
export { useLocationsCalendarList, useLocationsSelect, type Office } from "./store.ts";
