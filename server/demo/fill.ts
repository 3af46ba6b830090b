import type { Cause } from "../engine/call.ts";
import { Demo, type DemoOptions } from "./demo.ts";
import { parts } from "./parts.ts";

/** Fills an empty company in steps of some milliseconds. */
export function* fillInSteps(cause: Cause, options: DemoOptions): Iterable<void> {
  const demo = new Demo(cause, options);
  for (const part of parts) {
    yield* demo.runInSteps(part);
    yield;
  }
}

/** Fills an empty company without pauses between the steps. */
export const fillCompany = (cause: Cause, options: DemoOptions): void => void Array.from(fillInSteps(cause, options));
