import type { KeyboardEvent } from "react";
import { expect, test } from "vitest";
import { toolbarOf, toolOfKeys } from "./tools.ts";

test("hidden tools leave no adjacent dividers, and the form's own tools always stay", () => {
  const attach = { name: "attach", icon: "", action() {} };
  const names = toolbarOf(["undo", "redo", "image", "attach", "lists"], ["|", attach]).map((entry) =>
    entry === attach ? "attach" : entry,
  );
  expect(names.join(" ")).toBe("bold italic strikethrough heading | quote code unordered-list ordered-list | link | guide | attach");
});

test.each([
  ["the typed letter", { key: "z", code: "KeyY" }, "undo"],
  ["the physical key of a Cyrillic letter", { key: "и", code: "KeyB" }, "bold"],
  ["the physical key of a digit with Shift", { key: "&", code: "Digit7", shiftKey: true }, "ordered-list"],
  ["no letter typed with AltGr", { key: "ę", code: "KeyE", altKey: true }, undefined],
])("shortcuts are matched by %s", (_, press, tool) => {
  const keys = { ctrlKey: true, altKey: false, shiftKey: false, ...press };
  expect(toolOfKeys(keys as KeyboardEvent)).toBe(tool);
});
