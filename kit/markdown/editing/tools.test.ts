/*
 * Checks which entries the toolbar shows and which tool a key press selects. Both depend on the
 * `tools` table, so a changed order or shortcut there affects these expectations.
 */
import type { KeyboardEvent } from "react";
import { expect, test } from "vitest";
import { toolbarOf, toolOfKeys } from "./tools.ts";

test("excluding all tools of a group leaves a single divider", () => {
  const tools = "bold italic strikethrough heading | quote code unordered-list ordered-list | link | guide";
  // Without image, undo and redo, the dividers after image and redo become adjacent, and one of
  // them is dropped.
  expect(toolbarOf(["undo", "redo", "image"]).join(" ")).toBe(tools);
});

test("a form's own tools cannot be excluded", () => {
  const attach = { name: "attach", icon: "", action() {} };
  expect(toolbarOf(["attach"], [attach])).toContain(attach);
});

test.each([
  ["the typed letter", { key: "z", code: "KeyY" }, "undo"],
  ["the physical key of a Cyrillic letter", { key: "и", code: "KeyB" }, "bold"],
  ["the physical key of a digit with Shift", { key: "&", code: "Digit7", shiftKey: true }, "ordered-list"],
])("shortcuts are matched by %s", (_, pressed, tool) => {
  expect(toolOfKeys({ ctrlKey: true, altKey: false, shiftKey: false, ...pressed } as KeyboardEvent)).toBe(tool);
});

// Position gives "E", but the result is "Ctrl+Alt+E", which no tool has.
test("a letter typed with AltGr, which also reports Ctrl, is no shortcut", () => {
  expect(toolOfKeys({ key: "ę", code: "KeyE", ctrlKey: true, altKey: true, shiftKey: false } as KeyboardEvent)).toBeUndefined();
});
