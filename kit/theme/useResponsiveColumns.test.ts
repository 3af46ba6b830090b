/*
 * Checks how column widths become one CSS grid template per breakpoint, with the breakpoint names
 * passed in directly, so no theme is needed.
 */
import { expect, test } from "vitest";
import { toGridTemplates } from "./useResponsiveColumns.ts";

// In the last case, the 0 at lg is skipped in favour of the 30 at md, which gives "30% auto".
test.each([
  ["a width applies up to the next breakpoint", [{ xs: 100, md: 50 }], ["100%", "100%", "50%", "50%"]],
  ["a single width applies to all breakpoints", ["40px", { xs: 100, lg: "1fr" }], ["40px 100%", "40px 100%", "40px 100%", "40px 1fr"]],
  [
    "a column is omitted up to its first width, and a width of 0 is ignored",
    [{ md: 30, lg: 0 }, "auto"],
    ["auto", "auto", "30% auto", "30% auto"],
  ],
])("%s", (_, widths, templates) =>
  expect(
    toGridTemplates(
      widths.map((width) => ({ width })),
      ["xs", "sm", "md", "lg"],
    ),
  ).toEqual(templates),
);
