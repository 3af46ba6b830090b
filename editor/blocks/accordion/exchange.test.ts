// @vitest-environment jsdom
import { expect, test } from "vitest";
import { readHtml } from "../../exchange/read.ts";
import { writeBlocks } from "../../exchange/write.ts";
import { newBlock } from "../newBlock.ts";
import { newItem } from "./items.ts";

/**
 * Covers a character that needs escaping, a line break, an item without content, and both an open
 * and a closed item.
 */
const accordion = newBlock(
  "Accordion",
  { children: [newItem({ isExpanded: true }, "Q & A", "a\nb"), newItem({ isExpanded: false }, "Then?")] },
  { depth: 2, align: "center" },
);

test("writes an accordion as HTML, and as a table in emails", () => {
  // Both items are expected with this same tag, so each one repeats the block's metadata. The open
  // state of the first item is not written.
  const details = '<details data-meta-align="center" data-meta-depth="2">';
  expect(writeBlocks([accordion], "toHtml")).toBe(
    `<div>${details}<summary>Q &amp; A</summary><p>a<br>b</p></details>${details}<summary>Then?</summary><p></p></details></div>`,
  );
  const email = new DOMParser().parseFromString(writeBlocks([accordion], "toEmail"), "text/html").querySelector("table")!;
  // Two items with a heading and a content line each give four rows. The line break has no
  // textContent, so "a\nb" reads as "ab".
  expect([...email.rows].map((row) => row.textContent)).toEqual(["Q & A", "ab", "Then?", ""]);
  // The block's depth of 2 becomes two pixels.
  expect(email.style.marginLeft).toBe("2px");
  const chevrons = email.querySelectorAll("polygon");
  expect(chevrons).toHaveLength(2);
});

test.each([
  [
    "an item with text, paragraphs and lists as its content",
    "<details><summary>Q <b>1</b></summary>A<p>B</p><ul><li>C</li></ul></details>",
    ["Q 1", "A\nB\nC"],
  ],
  ["an item without content", "<details>\n  <summary>\n    <p>Q</p>\n  </summary>\n</details>", ["Q", ""]],
])("reads %s", (_, html, texts) => {
  const [block, ...others] = readHtml(html);
  expect(others).toEqual([]);
  const item = newItem({ isExpanded: false }, ...(texts as [string, string]));
  // A key is omitted when the replacer returns undefined, so ids at every depth are left out of
  // the comparison.
  const withoutIds = (value: unknown) => JSON.parse(JSON.stringify(value, (key, inner) => (key === "id" ? undefined : inner)));
  expect(withoutIds(block!.value[0]!.children)).toEqual(withoutIds([item]));
});
