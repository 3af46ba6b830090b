export { useTimezone } from "#core/hooks/useTimezone.ts";
export { useProfile } from "./hooks.ts";
export type { Profile } from "./store.ts";
