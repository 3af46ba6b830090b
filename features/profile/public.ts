export { prefetchProfile } from "./UserTimezone.ts";
export { useProfile } from "./hooks.ts";
