/*
 * Checks that a year counts only once its month and day are reached, with 29 February included.
 */
import { expect, test } from "vitest";
import { fullYears } from "./fullYears.ts";

test.each([
  ["1990-03-07", "2026-03-06", 35],
  ["1990-03-07", "2026-03-07", 36],
  ["2000-02-29", "2027-02-28", 26],
  ["2000-02-29", "2027-03-01", 27],
])("from %s to %s there are %i full years", (from, to, years) => expect(fullYears(from, to)).toBe(years));
