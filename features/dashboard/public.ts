export { toFilterText } from "./widgetFilters.ts";
export { WidgetList } from "./widgets/WidgetList.tsx";
