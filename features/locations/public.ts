export { LocationsMultiSelectField, LocationsSingleSelectField, noLocationId } from "./pickers.tsx";
export { useLocationsCalendarList, useLocationsSelect, type Office } from "./store.ts";
