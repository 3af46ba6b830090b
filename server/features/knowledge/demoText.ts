import type { Id } from "#common/api.ts";
import { writeDocument } from "#common/document/document.ts";
import { newId } from "#common/document/ids.ts";
import type { Block, Child, Element, Properties } from "#common/document/types.ts";

/** Resolves articles and images by name. */
export type Names = { article: (name: string) => Id | undefined; picture: (name: string) => Properties | undefined };

const element = (type: string, children: Child[], props?: Properties): Element => ({
  id: newId(),
  type,
  children,
  ...(props && { props }),
});
const block = (type: string, root: Element): Block => ({ id: newId(), type, value: [root], meta: { order: 0, depth: 0 } });
const voidProps = { nodeType: "void" };

/** Parses "**strong**" and "[Name of an article]" in a line. */
function parseInline(line: string, names: Names): Child[] {
  const parts = line.split(/(\*\*.+?\*\*|\[.+?\])/).filter(Boolean);
  return parts.map((part) => {
    if (part.startsWith("**")) return { text: part.slice(2, -2), bold: true };
    const name = part.slice(1, -1);
    const id = part.startsWith("[") && names.article(name);
    return id ? element("link", [{ text: name }], { url: `/knowledge/${id}` }) : { text: part };
  });
}

/** Start of a line, with the type and the root of its block, and the properties that the editor stores for such a block. */
const linePatterns: [sign: RegExp, type: string, root: string, props?: Properties][] = [
  [/^## /, "HeadingTwo", "heading-two"],
  [/^### /, "HeadingThree", "heading-three"],
  [/^#### /, "HeadingFour", "heading-four", { nodeType: "block" }],
  [/^##### /, "HeadingFive", "heading-five", { nodeType: "block" }],
  [/^###### /, "HeadingSix", "heading-six", { nodeType: "block" }],
  [/^# /, "HeadingOne", "heading-one"],
  [/^> /, "Blockquote", "blockquote"],
  [/^! /, "Callout", "callout", { theme: "default" }],
  [/^- /, "BulletedList", "bulleted-list"],
  [/^\d+\. /, "NumberedList", "numbered-list"],
  [/^\[x\] /, "TodoList", "todo-list", { checked: true }],
  [/^\[ \] /, "TodoList", "todo-list", { checked: false }],
  [/^/, "Paragraph", "paragraph"],
];

/** Parses "@embed URL", "@video youtube ID" and "@image NAME | DESCRIPTION". */
function mediaBlocks(line: string, names: Names): Block[] {
  const [, kind, rest = ""] = /^@(\w+) (.+)/.exec(line)!;
  if (kind === "embed") {
    const props = { ...voidProps, provider: { type: null, id: rest, url: rest }, sizes: { width: 650, height: 360 } };
    return [block("Embed", element("embed", [{ text: "" }], props))];
  }
  if (kind === "video") {
    const [type = "", id = ""] = rest.split(" ");
    const src = `https://www.youtube.com/watch?v=${id}`;
    const settings = { controls: true, loop: false, muted: false, autoPlay: false };
    const props = { ...voidProps, src, provider: { type, id, url: src }, sizes: { width: 650, height: 366 }, fit: "cover", settings };
    return [block("Video", element("video", [{ text: "" }], props))];
  }
  const [name = "", alt = ""] = rest.split(" | ");
  const picture = names.picture(name);
  return picture ? [block("Image", element("image", [{ text: "" }], { ...voidProps, alt, fit: "cover", ...picture }))] : [];
}

/** Removes the matching lines from the start of the text, and returns them. */
function takeLines(text: string[], matches: (line: string) => boolean): string[] {
  const end = text.findIndex((line) => !matches(line));
  return text.splice(0, end < 0 ? text.length : end);
}

function readTable(text: string[], names: Names): Block {
  const rows = takeLines(text, (line) => line.startsWith("|")).map((line) => line.split("|").slice(1, -1));
  const cells = (row: string[], asHeader: boolean) =>
    row.map((cell) => element("table-data-cell", parseInline(cell.trim(), names), { asHeader, width: 200 }));
  const table = rows.map((row, index) => element("table-row", cells(row, index === 0)));
  return block("Table", element("table", table, { headerRow: true, headerColumn: false }));
}

/** Parses lines that alternate between "? question" and ": answer". */
function readQuestions(text: string[], names: Names): Block {
  const items: Element[] = [];
  while (text[0]?.startsWith("? ")) {
    const [question, answer] = text.splice(0, 2).map((line) => parseInline(line.slice(2), names)) as [Child[], Child[]];
    const children = [element("accordion-list-item-heading", question), element("accordion-list-item-content", answer)];
    items.push(element("accordion-list-item", children, { isExpanded: items.length === 0 }));
  }
  return block("Accordion", element("accordion-list", items));
}

/** Converts the lines of an article to a stored document. Each line is a block, except in tables, questions and code. */
export function documentOf(source: string[], names: Names): string {
  // Functions that read several lines, such as `readTable`, remove them from the text.
  const text = source.filter(Boolean);
  const blocks: Block[] = [];
  while (text.length > 0) {
    const line = text[0]!;
    if (line.startsWith("|")) blocks.push(readTable(text, names));
    else if (line.startsWith("? ")) blocks.push(readQuestions(text, names));
    else {
      text.shift();
      if (line === "```") {
        blocks.push(block("Code", element("code", [{ text: takeLines(text, (code) => code !== "```").join("\n") }])));
        text.shift();
      } else if (line === "--") blocks.push(block("Divider", element("divider", [{ text: "" }], voidProps)));
      else if (line.startsWith("@")) blocks.push(...mediaBlocks(line, names));
      else {
        const [sign, type, root, props] = linePatterns.find(([start]) => start.test(line))!;
        blocks.push(block(type, element(root, parseInline(line.replace(sign, ""), names), props)));
      }
    }
  }
  return writeDocument(blocks);
}
