/*
 * Tables of cases for cleaning URLs, for links within native shells and for numbering list items.
 * The URLs include schemes hidden by control characters or mixed case, and paths that begin with
 * two slashes or a slash and a backslash, which must not count as pages of the client.
 */
import { expect, test, vi } from "vitest";
import { clientPath, safeUrl } from "./safeUrl.ts";
import { numberItems } from "./numbers.ts";

test.each([
  ["https://example.com/a", "https://example.com/a"],
  ["www.example.com/page", "https://www.example.com/page"],
  ["example.com:8080/page", "https://example.com:8080/page"],
  [" mailto:ira@example.com", "mailto:ira@example.com"],
  ["ira@example.com", "mailto:ira@example.com"],
  ["tel:0441234567", "tel:0441234567"],
  ["/knowledge/5", "/knowledge/5"],
  ["#k3q9xw2mab", "#k3q9xw2mab"],
  ["javascript:alert(1)", undefined],
  ["\u0001 \n JaVa\tScr\nipt:alert(1)", undefined],
  ["vbscript:x", undefined],
  ["data:text/html,<script>alert(1)</script>", undefined],
  ["  ", undefined],
  [null, undefined],
])("the URL %j becomes %j", (written, target) => expect(safeUrl(written)).toBe(target));

// For the second case, splitting the stubbed hash at "#" gives the page "/knowledge/7". The new
// block replaces "former", and the page stays.
test.each([
  ["/knowledge/5", "#/knowledge/5"],
  ["#k3q9xw2mab", "#/knowledge/7#k3q9xw2mab"],
  ["//example.com", undefined],
  ["/\\example.com", undefined],
  ["https://example.com/a", undefined],
])("in a native shell, the link %j becomes %j", (url, page) => {
  vi.stubGlobal("location", { hash: "#/knowledge/7#former" });
  expect(clientPath(url)).toBeUndefined();
  // Stubbed only after the first expectation, so each link is also checked to give undefined in a
  // browser. This needs the shell to be detected on each call.
  vi.stubGlobal("desktopShell", {});
  expect(clientPath(url)).toBe(page);
  vi.unstubAllGlobals();
});

/** One character per block: N for a numbered item, B for a bullet, P for a paragraph; the digit is the depth. Bullets count, too. */
test.each([
  ["N0 N0 P0 N0", "1 2 - 1"],
  ["N0 B1 B1 N0", "1 1 2 2"],
  ["N0 N1 N1 N0 N1", "1 1 2 2 1"],
  ["N0 B0 N0", "1 2 3"],
  ["N1 N0 N1 N2 N1", "1 1 1 1 2"],
])("the items %s are numbered %s", (items, numbers) => {
  // In the last case, N0 drops the count of the N1 before it, so the next N1 starts at 1 again.
  const types = { N: "NumberedList", B: "BulletedList", P: "Paragraph" };
  const blocks = items.split(" ").map((item) => ({ type: types[item[0] as "N"], depth: Number(item[1]) }));
  expect(
    numberItems(blocks)
      .map((number) => number ?? "-")
      .join(" "),
  ).toBe(numbers);
});
