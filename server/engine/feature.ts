import type { Route } from "./call.ts";
import type { Kind } from "./data/kind.ts";
import type { Job } from "./jobs.ts";

/** What a feature adds to the service. */
export type Feature = {
  kinds?: Kind[];
  routes?: Route[];
  /** Work that waits for its time, by name. */
  jobs?: Record<string, Job>;
};
