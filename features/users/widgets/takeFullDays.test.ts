/*
 * Checks how many people takeFullDays returns, since whole days decide where it stops.
 */
import { expect, test } from "vitest";
import { takeFullDays } from "./takeFullDays.ts";

test.each([
  ["all people of a day, even if they are more than three", ["01-05", "01-05", "01-05", "01-05", "01-06"], 4],
  ["further days until there are three people", ["01-05", "01-06", "01-06", "01-06", "01-07"], 4],
  ["only people with a date", [null, "01-05", null, "01-06"], 2],
])("upcoming days contain %s", (_, days, expectedCount) => {
  // The years differ (1980-01-05, 1981-01-05), so people share a day only without them; null stays
  // null.
  const dates = days.map((day, index) => day && `${1980 + index}-${day}`);
  expect(takeFullDays(dates, (date) => date)).toHaveLength(expectedCount);
});
