/*
 * Checks sorting, searching, filtering and parent lookup on one small tree of tabs, in which only
 * "pets" has children. Results are flattened to ids, so one list shows both the order and which
 * children remain.
 */
import { expect, test } from "vitest";
import type { SettingsTab } from "#core/feature.ts";
import { filterTabs, findTabs, parentOf, sortTabs, withChildren } from "./tabs.ts";

const tab = (id: string, keywords?: string, children?: SettingsTab[]): SettingsTab => ({
  id,
  title: `pets:${id}`,
  keywords: keywords?.split(" "),
  children,
});
/**
 * Listed out of order on purpose: the orderings 0 and 4 put "main" before "pets", and "career"
 * without one goes last.
 */
const tabs = sortTabs([
  tab("career"),
  { ...tab("pets", undefined, [tab("pets-common", "name cage"), tab("pets-notifications", "chat")]), ordering: 4 },
  { ...tab("main", "name country"), ordering: 0 },
]);
const ids = (list: SettingsTab[]) => withChildren(list).map(({ id }) => id);

test("tabs are sorted by `ordering`, those without one last", () =>
  expect(ids(tabs)).toEqual(["main", "pets", "pets-common", "pets-notifications", "career"]));

// "pets" has no keywords and stays only as the parent of a match.
test.each([
  ["name", ["main", "pets", "pets-common"]],
  ["chat", ["pets", "pets-notifications"]],
  ["dog", []],
])("the search for %s leaves %j", (word, found) => expect(ids(findTabs(tabs, (keywords) => keywords.includes(word)))).toEqual(found));

test("a tab that is not available hides its children", () => {
  expect(ids(filterTabs(tabs, ({ id }) => id !== "pets"))).toEqual(["main", "career"]);
  expect(ids(filterTabs(tabs, ({ id }) => id !== "pets-common"))).toEqual(["main", "pets", "pets-notifications", "career"]);
});

test("only child tabs have a parent", () =>
  expect([parentOf(tabs, "pets-common")?.id, parentOf(tabs, "pets")]).toEqual(["pets", undefined]));
