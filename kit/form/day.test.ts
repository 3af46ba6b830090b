import { expect, test } from "vitest";
import { DateTime } from "#core/dates/luxon.ts";
import { differsAsDay, formatDay, toDay } from "./day.ts";

const inKyiv = DateTime.fromISO("2024-05-01", { zone: "Europe/Kyiv" });

test("a selected day stays the same in every time zone, also when restored from a draft", () => {
  expect([inKyiv, inKyiv.toJSON()!, "2024-05-01", "2024-05-01T23:30:00-05:00"].map(toDay)).toEqual(Array(4).fill("2024-05-01"));
  expect([null, "", "soon", DateTime.invalid("typed")].map(toDay)).toEqual([null, null, null, null]);
  expect([formatDay(inKyiv), formatDay("2024-05-01", "dd.MM"), formatDay(null)]).toEqual(["01/05/2024", "01.05", ""]);
});

const today = new Date().toISOString().slice(0, 10);

test.each([
  ["the same day selected again", inKyiv, "2024-05-01", false],
  ["another day", inKyiv.plus({ days: 1 }), "2024-05-01", true],
  ["today emptied", null, today, true],
  ["a day in an empty field", inKyiv, null, true],
  ["still empty", null, null, false],
  ["emptied without an initial value", null, undefined, true],
  ["never touched", undefined, undefined, false],
])("%s: %s over %s is a change: %s", (_, value, initial, result) => {
  expect(differsAsDay(value, initial)).toBe(result);
});
