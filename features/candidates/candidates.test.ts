/*
 * Checks how the history of a candidate is grouped and which kind of change an entry reports. Both
 * tables feed plain objects to pure functions, so nothing is rendered or loaded.
 */
import { expect, test } from "vitest";
import { groupHistory, changeTypeOf } from "./history/groups.ts";

/**
 * Builds an entry on one fixed day in UTC; without a user the entry has user null, which stands
 * for a change nobody made by hand.
 */
const at = (clock: string, user?: string) => ({
  id: `${clock} ${user}`,
  createdAt: `2026-03-02T${clock}Z`,
  user: user ? { id: user } : null,
});

// Groups come newest first, and so do the entries within them, whatever the input order. In the
// second case 10:01:00 and 10:00:59 are one second apart but fall into different minutes, while
// 10:00:59 and 10:00:01 share one.
test.each([
  [
    "one person within a minute, though another came between",
    ["10:00:30 a", "10:00:50 a", "10:00:40 b"],
    ["10:00:50 a, 10:00:30 a", "10:00:40 b"],
  ],
  ["a minute by the clock, not sixty seconds", ["10:01:00 a", "10:00:59 a", "10:00:01 a"], ["10:01:00 a", "10:00:59 a, 10:00:01 a"]],
  ["what nobody did by hand", ["10:00:20", "10:00:10", "10:00:15 a"], ["10:00:20, 10:00:10", "10:00:15 a"]],
])("the history puts together %s", (_, given, groups) => {
  // "10:00:30 a" splits into clock and user; "10:00:20" yields the clock alone.
  const entries = given.map((text) => ({ ...at(...(text.split(" ") as [string, string?])), text }));
  expect(groupHistory(entries).map((group) => group.map(({ text }) => text).join(", "))).toEqual(groups);
});

const contact = { value: "@nina" };
// The outcome depends on the field as well as the values: a lone new value is "fixed" for steps
// but "added" for tags. For contacts the payload decides, so the same pair a and b that is "fixed"
// for email is "added" there.
test.each([
  ["steps", { newValue: "a" }, "fixed"],
  ["tags", { newValue: "a" }, "added"],
  ["email", { oldValue: "a", newValue: "b" }, "fixed"],
  ["file", { oldValue: "a" }, "removed"],
  ["contacts", { oldValue: "a", newValue: "b", payload: { new_contact: contact } }, "added"],
  ["contacts", { payload: { old_contact: contact } }, "removed"],
  ["automations", {}, undefined],
])("of %s with %j it says %s", (field, entry, turn) => {
  // The defaults come first, so a row states just what differs from an empty change.
  expect(changeTypeOf({ field, oldValue: null, newValue: null, payload: {}, ...entry })).toBe(turn);
});
