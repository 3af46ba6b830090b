// @vitest-environment jsdom
import { expect, test } from "vitest";
import { readHtml } from "../../exchange/read.ts";
import { writeBlocks } from "../../exchange/write.ts";
import { newBlock } from "../newBlock.ts";

/**
 * `meta` carries the depth and alignment of the block, which are left to their defaults unless a
 * case sets them.
 */
const callout = (props: { theme?: string }, meta = {}) => newBlock("Callout", { children: [{ text: "Note" }], props }, meta);
/**
 * The order of these styles matters, because the tests compare whole strings. `rest` holds the
 * three that depend on the theme.
 */
const styles = (margin: number, align: string, rest: string) =>
  `margin-left: ${margin}px; text-align: ${align}; padding: .5rem .5rem .5rem 1rem; margin-top: .5rem; border-radius: .375rem; ${rest}`;
const plain = styles(0, "left", "color: #000; border-left: 0; background-color: #f5f7f9;");
/**
 * Each level of depth adds 20 pixels, so the depth of 1 in the last case gives a margin of 20.
 */
const warning = styles(20, "center", "color: #f97415; border-left: 4px solid #f97415; background-color: #fef3c9;");

// The second theme contains a quote and a tag, which would end the attribute early if they were
// not escaped. Its name is kept in `data-theme`, but the colours are those of the default.
test.each([
  ["without a theme", callout({}), `data-theme="default" data-meta-align="left" data-meta-depth="0"`, plain],
  [
    "with an unknown theme",
    callout({ theme: '"><b>' }),
    `data-theme="&quot;&gt;&lt;b&gt;" data-meta-align="left" data-meta-depth="0"`,
    plain,
  ],
  [
    "that warns",
    callout({ theme: "warning" }, { depth: 1, align: "center" }),
    `data-theme="warning" data-meta-align="center" data-meta-depth="1"`,
    warning,
  ],
])("writes a callout %s", (_, block, data, style) => {
  expect(writeBlocks([block], "toHtml")).toBe(`<dl ${data} style="${style}">Note</dl>`);
  // In an email, the attributes move from the list to a table cell, whose font styles come before
  // the shared ones.
  expect(writeBlocks([block], "toEmail")).toBe(
    `<table style="width: 100%;"><tbody style="width: 100%;"><tr><td ${data} style="font-size: 16px; line-height: 1.75rem; ${style}">Note</td></tr></tbody></table>`,
  );
  expect(writeBlocks([block], "toMarkdown")).toBe("> Note\n");
});

test("reads every list of terms as a callout, with its theme if it has one", () => {
  const [read] = readHtml('<dl data-theme="info"><dt>a</dt> <dd>b</dd></dl>');
  // The term and its description become two lines of one text, and the space between their tags is
  // dropped.
  expect(read).toMatchObject({ type: "Callout", value: [{ children: [{ text: "a\nb" }], props: { theme: "info" } }] });
  expect(readHtml("<dl><dd>a</dd></dl>")).toMatchObject([{ value: [{ props: { theme: "" } }] }]);
});
