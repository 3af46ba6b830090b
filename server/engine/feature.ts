import type { Route } from "./call.ts";
import type { Kind } from "./data/kind.ts";

/** What a feature adds to the service. */
export type Feature = {
  kinds?: Kind[];
  routes?: Route[];
};
