/*
 * Checks how a list of items is divided into separate buttons and menu entries at different window
 * widths, and which dividers remain. Each table row gives the items, the width steps reached, and
 * the expected labels of both parts. The results are reduced to labels, with "-" for a divider,
 * and compared together, so a failure shows both parts.
 */
import { expect, test } from "vitest";
import { splitItems } from "./menuItems.ts";
import type { ActionsMenuItem } from "./types.ts";
import type { WindowStep } from "./useWindowSteps.ts";

const divider: ActionsMenuItem = { type: "divider" };
const item = (text: string, more: Partial<ActionsMenuItem> = {}): ActionsMenuItem => ({ type: "action", text, ...more });
const [edit, copy] = [item("Edit"), item("Copy")];
/**
 * Covers the function form of `show`, which receives the item itself; hiddenFilter covers the
 * boolean form.
 */
const hidden = item("Invite", { show: ({ text }) => text !== "Invite" });
const reload = item("Reload", { separate: "md" });
const filter = item("Filter", { separate: "lg", show: true });
const hiddenFilter = item("Filter", { separate: "lg", show: false });

test.each<[string, items: ActionsMenuItem[], reachedSteps: WindowStep[], buttons: string[], menu: string[]]>([
  ["dividers appear only between entries", [divider, edit, divider, divider, copy, divider], [], [], ["Edit", "-", "Copy"]],
  ["a divider without visible entries is removed", [hidden, divider, edit, divider, hidden, divider, copy], [], [], ["Edit", "-", "Copy"]],
  ["dividers alone result in no menu", [divider, divider, hidden], [], [], []],
  ["narrow windows show everything in the menu", [reload, filter, edit], [], [], ["Reload", "Filter", "Edit"]],
  ["each item becomes a button at its own width", [reload, filter, divider, edit], ["md"], ["Reload"], ["Filter", "-", "Edit"]],
  ["a divider between buttons and entries is removed", [reload, hiddenFilter, divider, edit], ["md", "lg"], ["Reload"], ["Edit"]],
])("%s", (_, items, reachedSteps, buttons, menu) => {
  // The listed steps replace real media queries, so the test needs no window.
  const { separated, entries } = splitItems(items, (step) => reachedSteps.includes(step));
  const names = (list: ActionsMenuItem[]) => list.map(({ type, text }) => (type === "divider" ? "-" : text));
  expect({ buttons: names(separated), menu: names(entries) }).toEqual({ buttons, menu });
});
