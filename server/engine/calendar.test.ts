import { expect, test } from "vitest";
import { startOfDay } from "./calendar.ts";
import { hour } from "./clock.ts";
import type { Store } from "./data/store.ts";

test.each([
  ["Europe/Kyiv", "2026-10-24", 24],
  ["Europe/Kyiv", "2026-10-25", 25],
  ["Europe/Kyiv", "2026-03-29", 23],
  // When the clocks change, midnight occurs twice in Havana, and is skipped in Santiago.
  ["America/Havana", "2026-10-31", 24],
  ["America/Havana", "2026-11-01", 25],
  ["America/Santiago", "2026-09-05", 24],
  ["America/Santiago", "2026-09-06", 23],
])("in %s %s has %i hours", (zone, day, hours) => {
  // The store only provides the cached time zone.
  const store = { remember: () => zone } as unknown as Store;
  const [start, nextStart] = [0, 1].map((daysLater) => Date.parse(startOfDay(store, day, daysLater)!));
  expect((nextStart! - start!) / hour).toBe(hours);
});
