/*
 * Checks the badge's text around its limit: nothing for 0, the number up to 9, then "9+".
 */
import { renderToStaticMarkup } from "react-dom/server";
import { expect, test } from "vitest";
import { PendingCount } from "./PageTabs.tsx";

test.each([
  [0, ""],
  [9, "9"],
  [10, "9+"],
])("the badge for %i entries contains '%s'", (count, expected) => {
  expect(renderToStaticMarkup(<PendingCount count={count} />).replace(/<.*?>/g, "")).toBe(expected);
});
