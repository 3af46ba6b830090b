export { useSystemSeeds } from "./useSystemSeeds.ts";
