export { countRoutes, widgetSettingsOf } from "./counting.ts";
