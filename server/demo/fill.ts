import type { Cause } from "../engine/call.ts";
import { Demo, type DemoOptions } from "./demo.ts";
import { parts } from "./parts.ts";

/** Fills an empty company, one part with each step. */
export function* fillInParts(cause: Cause, options: DemoOptions): Iterable<void> {
  const demo = new Demo(cause, options);
  for (const part of parts) yield void demo.of(part);
}

export const fillCompany = (cause: Cause, options: DemoOptions): void => void Array.from(fillInParts(cause, options));
