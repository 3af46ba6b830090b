import type { Locator } from "playwright-core";
import { expect } from "vitest";

/** Waits until the drag and drop library has initialized a handle, and thereby set its `aria-pressed`. */
export const waitUntilDraggable = (handle: Locator) => expect.poll(() => handle.getAttribute("aria-pressed")).toBe("false");
