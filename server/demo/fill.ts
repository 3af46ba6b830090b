import type { Store } from "../engine/data/store.ts";
import { Demo } from "./demo.ts";
import { parts } from "./parts.ts";

/** Fills an empty company, in which at most so many people will work. */
export function fillCompany(store: Store, now: Date, size = Infinity): void {
  const demo = new Demo(store, now, size);
  for (const part of parts) demo.of(part);
}
