/*
 * Checks which unit a distance is shown in, how it is rounded, and how the translation function is
 * called.
 */
import type { TFunction } from "i18next";
import { expect, expectTypeOf, test } from "vitest";
import { DateTime } from "./luxon.ts";
import { formatTimeDistance } from "./distance.ts";

const now = DateTime.utc(2024, 5, 10);

// The unit is chosen before rounding: 59 minutes and 40 seconds contain no full hour, so they
// become "60 minutes".
test.each([
  [{ days: 1, hours: 23 }, "1 days"],
  [{ days: 40 }, "40 days"],
  // Minutes are rounded, but only full hours and days count.
  [{ hours: 23, minutes: 59 }, "23 hours"],
  [{ minutes: 59, seconds: 40 }, "60 minutes"],
  [{}, "0 minutes"],
])("%o are %s", (distance, text) => {
  expect(formatTimeDistance(now, now.minus(distance))).toBe(text);
  // Swapping the dates gives the same text, because the sign is dropped.
  expect(formatTimeDistance(now.minus(distance), now)).toBe(text);
});

test("a distance is translated in the given units", () => {
  const translate = (key: string, { count }: { count: number }) => `${key} ${count}`;
  expect(formatTimeDistance(now, now.minus({ hours: 5 }), translate)).toBe("core:components.dateTime.hours 5");
  // With only hours requested, the day part reads as 0, so 36 hours are not turned into a day.
  expect(formatTimeDistance(now, now.minus({ hours: 36 }), translate, ["hours"])).toBe("core:components.dateTime.hours 36");
  expectTypeOf<TFunction>().toExtend<NonNullable<Parameters<typeof formatTimeDistance>[2]>>();
});
