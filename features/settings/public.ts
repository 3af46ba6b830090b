export { useSettings } from "./store.ts";
