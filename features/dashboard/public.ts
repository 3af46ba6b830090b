export { inWords } from "./widgetFilters.ts";
export { WidgetFrame } from "./widgets/WidgetFrame.tsx";
