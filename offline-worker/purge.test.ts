import { expect, test, vi } from "vitest";
import { datedNow, isFresh } from "./purge.ts";

const builtAt = Date.parse("2026-07-27T17:02:00.600Z");
const dated = (date?: string) => new Response("", { headers: date ? { date } : {} });

test.each([
  ["a moment after the build", "Mon, 27 Jul 2026 17:02:01 GMT", true],
  ["a moment before it", "Mon, 27 Jul 2026 17:02:00 GMT", false],
  ["an unreadable date", "soon", false],
  ["no date", undefined, false],
])("an answer of %s is fresh or not", (_, date, fresh) => expect(isFresh(dated(date), builtAt)).toBe(fresh));

test.each(["2020-01-01", "2026-07-27T17:02:00.900Z", "2030-01-01"])("what is stored now is fresh, also where the clock says %s", (now) => {
  vi.useFakeTimers({ now: new Date(now) });
  expect(isFresh(datedNow(dated("Mon, 01 Jan 2018 00:00:00 GMT"), builtAt), builtAt)).toBe(true);
  vi.useRealTimers();
});
