import type { Store } from "../engine/data/store.ts";
import { Demo, type DemoOptions } from "./demo.ts";
import { parts } from "./parts.ts";

/** Fills an empty company. */
export function fillCompany(store: Store, options: DemoOptions): void {
  const demo = new Demo(store, options);
  for (const part of parts) demo.of(part);
}
