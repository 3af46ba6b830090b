export { useTimezone } from "#core/hooks/useTimezone.ts";
export { useProfile, type Profile } from "./hooks.ts";
