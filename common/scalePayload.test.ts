/*
 * Runs readScalePayload over two tables, one of settings it accepts and one of settings it
 * rejects. Accepted cases compare the whole result, so the converted payload and the absence of
 * errors both count. Rejected cases compare only the paths of the errors, not their messages.
 */
import { expect, it } from "vitest";
import type { ScaleType } from "./kinds.ts";
import { readScalePayload } from "./scalePayload.ts";

const option = (label: string, ordering?: number) => ({ label, ordering });

// Input need not be in stored form: repeated or unknown faces and undeclared properties are
// dropped, numeric strings converted, options sorted.
it.each<[ScaleType, unknown, unknown]>([
  ["mood", { checked: [3, 0, 4, 3, 9] }, { checked: [0, 3, 4] }],
  ["choice", { variants: "false-true", other: 1 }, { variants: "false-true" }],
  ["rating", { min: 1, max: "10" }, { min: 1, max: 10 }],
  ["rating", { min: 0, max: 1 }, { min: 0, max: 1 }],
  ["iconic", { icon: "heart", step: "0.5", max: "5" }, { icon: "heart", step: 0.5, max: 5 }],
  ["slider", { step: 3, max: 10 }, { step: 3, max: 10 }],
  [
    "custom",
    {
      options: [
        { id: "b", ...option("No", 1) },
        { id: "a", ...option(" Yes ", 0) },
      ],
    },
    {
      options: [
        { id: "a", label: "Yes", ordering: 0 },
        { id: "b", label: "No", ordering: 1 },
      ],
    },
  ],
])("accepts the settings of a scale: %s %j", (type, sent, payload) => {
  expect(readScalePayload(type, sent)).toEqual({ payload, errors: {} });
});

// Some limits depend on another setting: with a max of 10 a slider's step ends at 5, so 6 fails.
it.each<[ScaleType, unknown, string[]]>([
  ["mood", { checked: [2, 2] }, ["checked"]],
  ["choice", { variants: "yes-no" }, ["variants"]],
  ["rating", { min: 1, max: 1 }, ["max"]],
  ["rating", { min: 0, max: 11 }, ["max"]],
  ["iconic", { icon: "star", step: 1.5, max: 5 }, ["step"]],
  ["iconic", { icon: "star", step: 0.1, max: 1e9 }, ["step", "max"]],
  ["slider", { step: 6, max: 10 }, ["step"]],
  ["slider", {}, ["step", "max"]],
  ["custom", { options: [option("One"), option(" ")] }, ["options.1.label"]],
  ["custom", { options: Array.from({ length: 11 }, () => option("Same")) }, ["options"]],
  ["custom", { options: "many" }, ["options"]],
  ["custom", null, ["options"]],
])("returns the paths of invalid settings: %s %j", (type, sent, paths) => {
  // The order of the paths counts too; it follows the order in which the fields are declared.
  expect(Object.keys(readScalePayload(type, sent).errors)).toEqual(paths);
});
