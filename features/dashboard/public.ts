export { inWords } from "./widgetFilters.ts";
