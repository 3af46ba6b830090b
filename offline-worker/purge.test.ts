/*
 * Checks which cached responses count as current, and that re-dated ones do with a slow, an exact
 * and a fast clock.
 */
import { expect, test, vi } from "vitest";
import { withCurrentDate, isFresh } from "./purge.ts";

/**
 * The 600 ms matter, since HTTP dates have whole seconds: 17:02:00 is before this build, 17:02:01
 * after it.
 */
const builtAt = Date.parse("2026-07-27T17:02:00.600Z");
const responseWithDate = (date?: string) => new Response("", { headers: date ? { date } : {} });

test("only responses with a date after the build are current", () => {
  expect(isFresh(responseWithDate("Mon, 27 Jul 2026 17:02:01 GMT"), builtAt)).toBe(true);
  for (const date of ["Mon, 27 Jul 2026 17:02:00 GMT", "soon", undefined]) expect(isFresh(responseWithDate(date), builtAt)).toBe(false);
});

// At 17:02:00.900, the plain time would be cut to 17:02:00 and look outdated.
test.each(["2020-01-01", "2026-07-27T17:02:00.900Z", "2030-01-01"])(
  "a response stored now is current, also if the device's clock says %s",
  (now) => {
    vi.useFakeTimers({ now: new Date(now) });
    expect(isFresh(withCurrentDate(responseWithDate("Mon, 01 Jan 2018 00:00:00 GMT"), builtAt), builtAt)).toBe(true);
    vi.useRealTimers();
  },
);
