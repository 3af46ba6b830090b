export { prepareProfile } from "./UserTimezone.ts";
export { useProfile } from "./hooks.ts";
