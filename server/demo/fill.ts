import type { Cause } from "../engine/call.ts";
import { Demo, type DemoOptions } from "./demo.ts";
import { parts } from "./parts.ts";

/** Fills an empty company. */
export function fillCompany(cause: Cause, options: DemoOptions): void {
  const demo = new Demo(cause, options);
  for (const part of parts) demo.of(part);
}
