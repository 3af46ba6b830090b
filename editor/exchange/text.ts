import { childrenOf } from "#common/document/document.ts";
import { newId } from "#common/document/ids.ts";
import { isText, marks, type Child, type Element, type Mark, type TextNode } from "#common/document/types.ts";
import { safeUrl } from "../rendering/safeUrl.ts";

const escapes: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;" };

/** Escapes text and attribute values. Undefined becomes an empty string. */
export const escapeHtml = (value: unknown): string => String(value ?? "").replace(/[&<>"]/g, (sign) => escapes[sign]!);

const markTags: Record<Mark, string> = { bold: "strong", italic: "em", underline: "u", strike: "s", code: "code" };

const nodeToHtml = (node: TextNode) =>
  marks.reduceRight(
    (html, mark) => (node[mark] === true ? `<${markTags[mark]}>${html}</${markTags[mark]}>` : html),
    escapeHtml(node.text).replaceAll("\n", "<br>"),
  );

/** Returns the text of an element as HTML. Links that would run a script are exported as text. */
export const textToHtml = (element: Element): string =>
  childrenOf(element)
    .map((child) => {
      if (isText(child)) return nodeToHtml(child);
      const target = child.type === "link" && safeUrl(child.props?.url);
      const text = textToHtml(child);
      return target ? `<a href="${escapeHtml(target)}" target="_blank" rel="noopener noreferrer">${text}</a>` : text;
    })
    .join("");

type Marks = { [mark in Mark]?: true };
type Run = TextNode & { link?: string };

const tagMarks: Record<string, Mark> = {
  B: "bold",
  STRONG: "bold",
  I: "italic",
  EM: "italic",
  U: "underline",
  INS: "underline",
  S: "strike",
  STRIKE: "strike",
  DEL: "strike",
  CODE: "code",
  KBD: "code",
  SAMP: "code",
};

/** Returns the marks of an HTML element. Word processors use styles, which can also remove the mark of a tag. */
function marksOf(node: HTMLElement, outer: Marks): Marks {
  const found: { [mark in Mark]?: boolean } = { ...outer };
  const tagMark = tagMarks[node.nodeName];
  if (tagMark) found[tagMark] = true;
  const { fontWeight, fontStyle, textDecoration, textDecorationLine } = node.style;
  if (fontWeight) found.bold = fontWeight === "bold" || Number(fontWeight) >= 600;
  if (fontStyle) found.italic = fontStyle === "italic";
  const lines = `${textDecoration} ${textDecorationLine}`;
  // The underline of a link belongs to its style and is not a mark.
  if (lines.includes("underline") && node.nodeName !== "A") found.underline = true;
  if (lines.includes("line-through")) found.strike = true;
  return Object.fromEntries(marks.filter((mark) => found[mark]).map((mark) => [mark, true]));
}

/** HTML elements whose text is separate from the surrounding one. */
export const containers =
  "address,article,aside,blockquote,caption,center,dd,details,div,dl,dt,fieldset,figcaption,figure,footer,form,h1,h2,h3,h4,h5,h6,header,hr,li,main,nav,ol,p,pre,section,summary,table,tbody,td,tfoot,th,thead,tr,ul";
/** Temporary marker at the edges of paragraphs, until it is known whether a line break is needed. */
const edge = "\r";

/** Checks whether a text displays its line breaks, as in documents of this editor. */
const keepsLines = ({ parentElement }: Node) =>
  !!parentElement?.closest<HTMLElement>("[style*=white-space]")?.style.whiteSpace.startsWith("pre");

function collectRuns(node: Node, outer: Marks, link: string | undefined, keepsWhitespace: boolean, runs: Run[]) {
  if (node.nodeType === Node.TEXT_NODE) {
    const text = node.nodeValue ?? "";
    const collapsed = keepsLines(node) ? /[ \t\r\f]+/g : /[ \t\r\n\f]+/g;
    runs.push({ text: keepsWhitespace ? text : text.replace(collapsed, " "), ...outer, link });
  } else if (node.nodeName === "BR") {
    runs.push({ text: "\n", ...outer, link });
  } else if (node instanceof HTMLElement) {
    const href = node.nodeName === "A" ? node.getAttribute("href") : null;
    const inner = marksOf(node, outer);
    const target = href && safeUrl(href) ? href : link;
    const isContainer = node.matches(containers);
    if (isContainer) runs.push({ text: edge });
    for (const child of node.childNodes) collectRuns(child, inner, target, keepsWhitespace, runs);
    if (isContainer) runs.push({ text: edge });
  }
}

const hasSameFormat = (a: Run, b: Run) => a.link === b.link && marks.every((mark) => a[mark] === b[mark]);

/** Removes spaces that only format the HTML: after other whitespace, and at the ends of lines. */
function trimLines(runs: Run[]) {
  let textBefore = "\n";
  for (const run of runs) {
    if (/\s$/.test(textBefore)) run.text = run.text.replace(/^ +/, "");
    textBefore = run.text || textBefore;
  }
  let textAfter = "\n";
  for (const run of runs.toReversed()) {
    if (/^[\n\r]/.test(textAfter)) run.text = run.text.replace(/ +$/, "");
    textAfter = run.text || textAfter;
  }
}

/** Converts paragraphs within a text, such as a table cell, to lines. */
function splitParagraphs(runs: Run[]): Run[] {
  let isLineStarted = false;
  let needsBreak = false;
  return runs.flatMap((run) => {
    if (run.text === edge) {
      needsBreak = isLineStarted;
      return [];
    }
    if (!run.text) return [];
    const separated = needsBreak ? [{ text: "\n" }, run] : [run];
    isLineStarted = !run.text.endsWith("\n");
    needsBreak = false;
    return separated;
  });
}

/** Converts HTML nodes to texts with marks and links. Returns at least one empty text. */
export function readText(nodes: Iterable<Node>, { keepsWhitespace = false } = {}): Child[] {
  const runs: Run[] = [];
  for (const node of nodes) collectRuns(node, {}, undefined, keepsWhitespace, runs);
  if (!keepsWhitespace) trimLines(runs);
  const lines = splitParagraphs(runs);
  // Browsers ignore a final line break, and add one to every empty paragraph, so it is not part of the text.
  if (!keepsWhitespace && lines.at(-1)?.text === "\n") lines.pop();

  const children: Child[] = [];
  let previous: Run | undefined;
  for (const run of lines) {
    const { link, ...text } = run;
    if (link && previous?.link !== link) children.push({ id: newId(), type: "link", children: [text], props: { url: link } });
    else {
      const siblings = link ? (children.at(-1) as Element).children : children;
      if (previous && hasSameFormat(previous, run)) (siblings.at(-1) as TextNode).text += text.text;
      else siblings.push(text);
    }
    previous = run;
  }
  return children.length ? children : [{ text: "" }];
}
