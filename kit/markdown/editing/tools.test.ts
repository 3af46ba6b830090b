import type { KeyboardEvent } from "react";
import { expect, test } from "vitest";
import { toolbarOf, toolOfKeys } from "./tools.ts";

test("hidden tools leave no two lines side by side, and the form's own tools always stay", () => {
  const attach = { name: "attach", icon: "", action() {} };
  const names = toolbarOf(["undo", "redo", "image", "attach", "lists"], ["|", attach]).map((entry) =>
    entry === attach ? "attach" : entry,
  );
  expect(names.join(" ")).toBe("bold italic strikethrough heading | quote code unordered-list ordered-list | link | guide | attach");
});

test.each([
  ["the letter typed", { key: "z", code: "KeyY" }, "undo"],
  ["the place of a Cyrillic letter", { key: "и", code: "KeyB" }, "bold"],
  ["the place of a shifted digit", { key: "&", code: "Digit7", shiftKey: true }, "ordered-list"],
  ["no letter that AltGr writes", { key: "ę", code: "KeyE", altKey: true }, undefined],
])("keys mean a tool by %s", (_, press, tool) => {
  const keys = { ctrlKey: true, altKey: false, shiftKey: false, ...press };
  expect(toolOfKeys(keys as KeyboardEvent)).toBe(tool);
});
