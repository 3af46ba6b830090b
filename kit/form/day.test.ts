/*
 * Checks that days are read as written, formatted and compared without a shift between time zones.
 * The same Kyiv date serves most cases, as an object and as saved text.
 */
import { expect, test } from "vitest";
import { DateTime } from "#core/dates/luxon.ts";
import { differsAsDay, formatDay, toDay } from "./day.ts";

/**
 * Midnight in Kyiv is 21:00 UTC on 30 April, so a detour through UTC would show up as the wrong
 * day.
 */
const inKyiv = DateTime.fromISO("2024-05-01", { zone: "Europe/Kyiv" });

test("the day of a value is the same in every time zone", () => {
  const savedInDraft = inKyiv.toJSON()!;
  // The last text is already 2 May in UTC, yet its day is the written one.
  expect([inKyiv, savedInDraft, "2024-05-01", "2024-05-01T23:30:00-05:00"].map(toDay)).toEqual(Array(4).fill("2024-05-01"));
});

test("an empty or invalid value has no day", () => {
  expect([null, "", "soon", DateTime.invalid("typed")].map(toDay)).toEqual([null, null, null, null]);
});

test("a day is formatted with or without the year, and a missing one as empty text", () => {
  expect([formatDay(inKyiv), formatDay("2024-05-01", "dd.MM"), formatDay(null)]).toEqual(["01/05/2024", "01.05", ""]);
});

// An empty value must not count as today.
const today = new Date().toISOString().slice(0, 10);

// Columns are the case, the expected result, the value and the initial value. Null and undefined
// differ as initial values.
test.each([
  ["the same day", "unchanged", inKyiv, "2024-05-01"],
  ["another day", "changed", inKyiv.plus({ days: 1 }), "2024-05-01"],
  ["no day instead of today", "changed", null, today],
  ["a day instead of none", "changed", inKyiv, null],
  ["still no day", "unchanged", null, null],
  ["an emptied field without an initial value", "changed", null, undefined],
  ["an untouched field without an initial value", "unchanged", undefined, undefined],
])("%s counts as %s", (_, result, value, initial) => {
  expect(differsAsDay(value, initial)).toBe(result === "changed");
});
