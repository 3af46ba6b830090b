export { prefetchProfile } from "./prefetchProfile.ts";
export { useProfile } from "./hooks.ts";
