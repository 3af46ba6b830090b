/*
 * Checks the grouping and classification of history entries with tables of short inputs. Grouping
 * rows write an entry as a time and an optional user, and compare the joined texts of each group,
 * so both the order of the groups and the order inside them matter. Classification rows pass
 * through `withDetails` before `changeTypeOf`, which covers entries that arrive without details.
 */
import { expect, test } from "vitest";
import { groupHistory, changeTypeOf, withDetails } from "./groups.ts";

const entryAt = (time: string, user?: string) => ({
  id: `${time} ${user}`,
  createdAt: `2026-03-02T${time}Z`,
  user: user ? { id: user } : null,
});

test.each([
  [
    "changes by one user within a minute, even with another user's in between",
    ["10:00:30 a", "10:00:50 a", "10:00:40 b"],
    ["10:00:50 a, 10:00:30 a", "10:00:40 b"],
  ],
  ["changes by calendar minute, not by 60 seconds", ["10:01:00 a", "10:00:59 a", "10:00:01 a"], ["10:01:00 a", "10:00:59 a, 10:00:01 a"]],
  ["automatic changes", ["10:00:20", "10:00:10", "10:00:15 a"], ["10:00:20, 10:00:10", "10:00:15 a"]],
])("the history groups %s", (_, items, groups) => {
  // The text is split at the space, so "10:00:20" gives no user and `entryAt` sets `user` to null.
  // The text stays on the entry to make the resulting groups readable.
  const entries = items.map((text) => ({ ...entryAt(...(text.split(" ") as [string, string?])), text }));
  expect(groupHistory(entries).map((group) => group.map(({ text }) => text).join(", "))).toEqual(groups);
});

const contact = { value: "@nina" };
test.each([
  // entries about hiring steps contain the step as the new value, and never an old one
  ["steps", { newValue: "a" }, "changed"],
  ["tags", { newValue: "a" }, "added"],
  ["email", { oldValue: "a", newValue: "b" }, "changed"],
  ["file", { oldValue: "a" }, "removed"],
  ["contacts", { oldValue: "a", newValue: "b", payload: { new_contact: contact } }, "added"],
  ["contacts", { payload: { old_contact: contact } }, "removed"],
  ["contacts", { oldValue: "c", payload: null, relations: { c: contact } }, "removed"],
  ["steps", { newValue: "a", payload: null, relations: null }, "changed"],
  ["automations", {}, undefined],
])("the change type of %s with %j is %s", (field, entry, changeType) => {
  // `entry` is spread last, so a row's null `payload` replaces the default and reaches
  // `withDetails`.
  expect(changeTypeOf(withDetails({ field, oldValue: null, newValue: null, payload: {}, relations: {}, ...entry }))).toBe(changeType);
});
