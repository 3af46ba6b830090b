import type { Store } from "../engine/data/store.ts";
import type { DemoFile } from "./contents.ts";
import { Demo } from "./demo.ts";
import { parts } from "./parts.ts";

/** Fills an empty company, in which at most so many people will work. */
export function fillCompany(store: Store, now: Date, files: DemoFile[], size = Infinity): void {
  const demo = new Demo(store, now, files, size);
  for (const part of parts) demo.of(part);
}
