export { countRoutes, settingsOf } from "./counting.ts";
