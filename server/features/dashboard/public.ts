export { countRoutes, settingsOf, stillThere } from "./counting.ts";
