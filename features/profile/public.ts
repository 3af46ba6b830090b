export { useTimezone } from "#core/hooks/useTimezone.ts";
export { prepareProfile } from "./UserTimezone.ts";
export { useProfile, type Profile } from "./hooks.ts";
