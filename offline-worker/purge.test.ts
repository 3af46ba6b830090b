import { expect, test, vi } from "vitest";
import { withCurrentDate, isFresh } from "./purge.ts";

const builtAt = Date.parse("2026-07-27T17:02:00.600Z");
const responseWithDate = (date?: string) => new Response("", { headers: date ? { date } : {} });

test.each([
  ["a moment after the build", "Mon, 27 Jul 2026 17:02:01 GMT", true],
  ["a moment before it", "Mon, 27 Jul 2026 17:02:00 GMT", false],
  ["an unreadable date", "soon", false],
  ["no date", undefined, false],
])("a response with %s is current or not", (_, date, fresh) => expect(isFresh(responseWithDate(date), builtAt)).toBe(fresh));

test.each(["2020-01-01", "2026-07-27T17:02:00.900Z", "2030-01-01"])(
  "a response stored now is current, also if the clock says %s",
  (now) => {
    vi.useFakeTimers({ now: new Date(now) });
    expect(isFresh(withCurrentDate(responseWithDate("Mon, 01 Jan 2018 00:00:00 GMT"), builtAt), builtAt)).toBe(true);
    vi.useRealTimers();
  },
);
