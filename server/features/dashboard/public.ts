export { countRoutes, widgetSettingsOf, withoutDeletedIds } from "./counting.ts";
