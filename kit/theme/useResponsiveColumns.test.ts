import { expect, test } from "vitest";
import { toGridTemplates } from "./useResponsiveColumns.ts";

test.each([
  ["widths hold up to the next one", [{ xs: 100, md: 50 }], ["100%", "100%", "50%", "50%"]],
  ["a text holds everywhere", ["40px", { xs: 100, lg: "1fr" }], ["40px 100%", "40px 100%", "40px 100%", "40px 1fr"]],
  ["a column without a width is not there yet", [{ md: 30, lg: 0 }, "auto"], ["auto", "auto", "30% auto", "30% auto"]],
])("%s", (_, widths, templates) =>
  expect(
    toGridTemplates(
      widths.map((width) => ({ width })),
      ["xs", "sm", "md", "lg"],
    ),
  ).toEqual(templates),
);
