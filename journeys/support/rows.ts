import type { Locator } from "playwright-core";
import { expect } from "vitest";

/** Waits until a row can be taken by its handle: the toolkit says so there once it listens. */
export const waitUntilDraggable = (handle: Locator) => expect.poll(() => handle.getAttribute("aria-pressed")).toBe("false");
