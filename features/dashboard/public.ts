export { inWords } from "./widgetFilters.ts";
export { WidgetFrame } from "./widgets/WidgetFrame.tsx";
export { WidgetList, WidgetNote } from "./widgets/WidgetList.tsx";
