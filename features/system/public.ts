/** Returns the status of creating demo data and the step of its dialog. */
export { useSystemSeeds } from "./useSystemSeeds.ts";
