export { LocationsMultiSelectField, LocationsSingleSelectField, noLocationId } from "./pickers.tsx";
export { useLocationsCalendarList, type Office } from "./store.ts";
