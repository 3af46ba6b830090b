// @vitest-environment jsdom
import { expect, test } from "vitest";
import { textOfBlock } from "#common/document/document.ts";
import type { Block, Child } from "#common/document/types.ts";
import { newBlock } from "../blocks/newBlock.ts";
import { readHtml } from "./read.ts";
import { writeBlocks } from "./write.ts";

const link = (url: string): Child => ({ id: "l", type: "link", children: [{ text: "us" }], props: { url } });
/**
 * Attributes that the outermost tag of an exported block carries, in the exact order of the
 * export. Each level of depth adds 20 pixels, so depth 2 gives "margin-left: 40px".
 */
const metaAttributes = (depth: number, align = "left") =>
  `data-meta-align="${align}" data-meta-depth="${depth}" style="margin-left: ${20 * depth}px; text-align: ${align}"`;

// Each row holds a title, one block, its HTML and its markdown. The two formats treat spaces
// differently: the space after "*d*" stays inside the HTML tags, but moves outside the markdown
// marks, which must touch their text. Fences are one backtick longer than the longest run in the
// code: "e`f" gets two, and a run of four gets five.
test.each<[string, Block, string, string]>([
  [
    "marks and special characters of HTML",
    newBlock("Paragraph", { children: [{ text: "a < b " }, { text: "c *d* ", bold: true, italic: true }, { text: "e`f", code: true }] }),
    `<p ${metaAttributes(0)}>a &lt; b <strong><em>c *d* </em></strong><code>e\`f</code></p>`,
    "a &lt; b **_c \\*d\\*_** ``e`f``\n",
  ],
  [
    "a link",
    newBlock("Blockquote", { children: [link("example.com/?a=1&b=2")] }, { align: "center" }),
    `<blockquote ${metaAttributes(0, "center")}><a href="https://example.com/?a=1&amp;b=2" target="_blank" rel="noopener noreferrer">us</a></blockquote>`,
    "> [us](<https://example.com/?a=1&b=2>)\n",
  ],
  [
    "only the text of a link that would run a script",
    newBlock("HeadingTwo", { children: [link("javascript:alert(1)")] }),
    `<h2 ${metaAttributes(0)}>us</h2>`,
    "## us\n",
  ],
  [
    "a nested item",
    newBlock("BulletedList", { children: [{ text: "a\nb" }] }, { depth: 2 }),
    `<ul ${metaAttributes(2)}><li>a<br>b</li></ul>`,
    "        - a<br>b\n",
  ],
  [
    "a finished task",
    newBlock("TodoList", { children: [{ text: "a" }], props: { checked: true } }),
    `<ul ${metaAttributes(0)}><li><input type="checkbox" disabled checked> a</li></ul>`,
    "- [x] a\n",
  ],
  [
    "code",
    newBlock("Code", { children: [{ text: "if (a < b)\n  c" }] }),
    `<pre ${metaAttributes(0)}><code>if (a &lt; b)\n  c</code></pre>`,
    "```\nif (a < b)\n  c\n```\n",
  ],
  [
    "code with a fence in it",
    newBlock("Code", { children: [{ text: "````\na" }] }),
    `<pre ${metaAttributes(0)}><code>\`\`\`\`\na</code></pre>`,
    "`````\n````\na\n`````\n",
  ],
])("writes %s", (_, block, html, markdown) => {
  expect(writeBlocks([block], "toHtml")).toBe(html);
  // The final newline comes from the block's own writer, as joining a single block adds nothing.
  expect(writeBlocks([block], "toMarkdown")).toBe(markdown);
});

// Only a start that markdown would read as another block gets a backslash: "# 5" has a space after
// the sign, "#5" has none. For "1986." the backslash goes before the dot, since markdown would
// display one before a digit.
test.each([
  ["# 5 is alive", "\\# 5 is alive"],
  ["#5 is alive", "#5 is alive"],
  ["1986. A good year", "1986\\. A good year"],
  ["> 5", "\\> 5"],
  ["- 5", "\\- 5"],
  ["---", "\\---"],
  ["-5 degrees, 1.5 m", "-5 degrees, 1.5 m"],
])("the paragraph %j remains a paragraph in markdown", (text, markdown) => {
  expect(writeBlocks([newBlock("Paragraph", { children: [{ text }] })], "toMarkdown")).toBe(`${markdown}\n`);
});

// Each list item is exported as a list of its own, so the depth of the bulleted item has to come
// back from its data attribute, not from nesting. The spaces around the bold "b" and the indent in
// the code check that trimming spares them.
test("exported HTML is imported as the same blocks", () => {
  const blocks = [
    newBlock("HeadingOne", { children: [{ text: "Plan" }] }),
    newBlock("Paragraph", { children: [{ text: "a " }, { text: "b", bold: true }, { text: " c" }] }, { depth: 1, align: "right" }),
    newBlock("NumberedList", { children: [{ text: "one" }] }),
    newBlock("BulletedList", { children: [{ text: "two" }] }, { depth: 1 }),
    newBlock("TodoList", { children: [{ text: "three" }], props: { checked: true } }),
    newBlock("Code", { children: [{ text: "a\n  b" }] }),
  ];
  // Leaves out ids, so that blocks created anew by the import can equal the exported ones.
  const details = ({ type, value: [root], meta }: Block) => ({ type, text: root!.children, props: root!.props, depth: meta.depth });
  expect(readHtml(writeBlocks(blocks, "toHtml")).map(details)).toEqual(blocks.map(details));
});

// Each row holds a title, the HTML and the expected blocks in order. In the first, the space
// between the paragraphs is trimmed and their edges become one line break, hence "a\nb". In the
// row on images of items, the outer item skips images inside its nested list, which reads them
// itself; otherwise the second would appear twice.
test.each([
  ["a quote of paragraphs", "<blockquote><p>a</p> <p>b</p></blockquote>", ["Blockquote: a\nb"]],
  ["a quote around a list", "<blockquote><p>a</p><ul><li>b</li></ul></blockquote>", ["Paragraph: a", "BulletedList: b"]],
  [
    "no empty line after a final line break",
    "<p>a<br></p><p><br></p><h2>b<br>c<br> </h2>",
    ["Paragraph: a", "Paragraph: ", "HeadingTwo: b\nc"],
  ],
  [
    "line breaks that the page displays",
    '<p>a\nb</p><span style="white-space: pre-wrap"><b>c</b>\nd</span>',
    ["Paragraph: a b", "Paragraph: c\nd"],
  ],
  ["code with lines separated by tags", "<pre><code>if (a)<br>  b<div>  c</div></code></pre>", ["Code: if (a)\n  b\n  c"]],
  ["the caption of a table above it", "<table><caption>a</caption><tr><td>b</td></tr></table>", ["Paragraph: a", "Table: b"]],
  ["the images of a table below it", '<table><tr><td>a<img src="https://example.com/1.png"></td></tr></table>', ["Table: a", "Image: "]],
  ["no scripts and styles", "<style>p {}</style><ul><script>x()</script><li>a<style>b {}</style></li></ul>", ["BulletedList: a"]],
  [
    "the images of items, each once",
    '<ol><li>a<img src="https://example.com/1.png"><ul><li>b <img src="https://example.com/2.png"></li></ul></li></ol>',
    ["NumberedList: a", "Image: ", "BulletedList: b", "Image: "],
  ],
  [
    "tasks whose checkboxes are pictures",
    '<ul><li role="checkbox" aria-checked="true"><img src="data:image/png;base64,iVBORw0KGgo=" aria-roledescription="checkbox"><p>a</p></li></ul>',
    ["TodoList: a"],
  ],
  [
    "a word processor's list with Cyrillic letters",
    `<p style="mso-list:l0 level1 lfo1"><span style="mso-list:Ignore">б)<span>&nbsp;</span></span>a</p>`,
    ["NumberedList: a"],
  ],
])("reads %s", (_, html, expected) => {
  // A block without text leaves only its type, a colon and a space, as in "Image: ".
  expect(readHtml(html).map((block) => `${block.type}: ${textOfBlock(block)}`)).toEqual(expected);
});
