export { inWords } from "./widgetFilters.ts";
export { WidgetFrame } from "./widgets/WidgetFrame.tsx";
export { WidgetList } from "./widgets/WidgetList.tsx";
