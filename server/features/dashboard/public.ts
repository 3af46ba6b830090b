export { countRoutes, settingsOf, withoutDeleted } from "./counting.ts";
