/*
 * Checks the labels of yearly days against a fixed current date, and the permissions on the page
 * of a role against the English texts.
 */
import { expect, test } from "vitest";
import { dayMonthLabel } from "./dayMonthLabel.ts";
import { usersPermissions } from "./permissions.ts";
import { rolesBlock } from "./texts/en/rights.ts";

test.each([
  ["2026-12-31", "1990-01-01", "tomorrow"],
  ["2026-03-05", "1990-03-05", "today"],
  ["2028-02-28", "1992-02-29", "tomorrow"],
  // 2026 has no 29 February. Days other than today and tomorrow are returned unchanged.
  ["2026-02-28", "1992-02-29", "today"],
  ["2026-03-01", "1992-02-29", "1992-02-29"],
  ["2026-03-05", "2016-03-05T12:00:00", "today"],
])("on %s the day %s is called %s", (now, day, label) => {
  expect(dayMonthLabel(day, now)).toBe(label);
});

test("the page of a role lists each permission for employees exactly once", () => {
  const listed = usersPermissions.flatMap((entry) => (entry.type === "permissions" ? [entry.key] : []));
  // Sorting makes the order irrelevant but keeps duplicates, so a permission listed twice fails
  // just like one that is missing on either side.
  expect(listed.toSorted()).toEqual(Object.keys(rolesBlock.primary).toSorted());
});
