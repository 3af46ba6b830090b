/*
 * Sets the fake clock to the last second before and the first moment of each boundary, and calls
 * the component as a plain function.
 */
import { afterEach, expect, test, vi } from "vitest";
import { WinterSeasonOnly } from "./WinterSeasonOnly.tsx";

afterEach(() => void vi.useRealTimers());

test.each([
  ["2026-12-13T23:59:59Z", null],
  ["2026-12-14T00:00:00Z", "snow"],
  ["2027-01-13T23:59:59Z", "snow"],
  ["2027-01-14T00:00:00Z", null],
])("at %s, the content for winter is %s", (moment, shown) => {
  vi.setSystemTime(moment);
  expect(WinterSeasonOnly({ children: "snow" })).toBe(shown);
});
