export { inWords } from "./widgetFilters.ts";
export { WidgetList } from "./widgets/WidgetList.tsx";
