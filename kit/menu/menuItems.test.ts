import { expect, test } from "vitest";
import { splitItems } from "./menuItems.ts";
import type { ActionsMenuItem } from "./types.ts";
import type { WindowStep } from "./useWindowSteps.ts";

const line: ActionsMenuItem = { type: "divider" };
const item = (text: string, more: Partial<ActionsMenuItem> = {}): ActionsMenuItem => ({ type: "action", text, ...more });
const [edit, copy] = [item("Edit"), item("Copy")];
const hidden = item("Invite", { show: ({ text }) => text !== "Invite" });
const reload = item("Reload", { separate: "md" });
const filter = item("Filter", { separate: "lg", show: true });
const hiddenFilter = item("Filter", { separate: "lg", show: false });

test.each<[string, ActionsMenuItem[], WindowStep[], string[], string[]]>([
  ["lines part entries only", [line, edit, line, line, copy, line], [], [], ["Edit", "-", "Copy"]],
  ["a line whose entries are hidden goes too", [hidden, line, edit, line, hidden, line, copy], [], [], ["Edit", "-", "Copy"]],
  ["lines alone are no menu", [line, line, hidden], [], [], []],
  ["narrow windows have all in the menu", [reload, filter, edit], [], [], ["Reload", "Filter", "Edit"]],
  ["each item leaves the menu at its own width", [reload, filter, line, edit], ["md"], ["Reload"], ["Filter", "-", "Edit"]],
  ["a line that parted buttons from entries goes", [reload, hiddenFilter, line, edit], ["md", "lg"], ["Reload"], ["Edit"]],
])("%s", (_, items, passed, buttons, menu) => {
  const { separated, entries } = splitItems(items, (step) => passed.includes(step));
  const names = (list: ActionsMenuItem[]) => list.map(({ type, text }) => (type === "divider" ? "-" : text));
  expect({ buttons: names(separated), menu: names(entries) }).toEqual({ buttons, menu });
});
