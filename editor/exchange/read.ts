import { readDocument } from "#common/document/document.ts";
import { aligns, isText, type Align, type Block, type Child } from "#common/document/types.ts";
import { blockEditing } from "../blocks/editing.ts";
import { kindOf } from "../blocks/index.ts";
import { newBlock } from "../blocks/newBlock.ts";
import { containers, readText } from "./text.ts";

/** Readers of all blocks, by uppercase HTML tag. */
const readersByTag = new Map(
  Object.entries(blockEditing).flatMap(([type, { readers = {} }]) =>
    Object.entries(readers).map(([tag, read]) => [tag, { type, read }] as const),
  ),
);

function metaOf({ dataset }: HTMLElement): Partial<Block["meta"]> {
  const depth = Number(dataset.metaDepth);
  return {
    ...(Number.isInteger(depth) && depth >= 0 && { depth }),
    ...(aligns.includes(dataset.metaAlign as Align) && { align: dataset.metaAlign as Align }),
  };
}

/** Selector of elements that do not belong to the surrounding text. */
const blockNodes = [containers, ...readersByTag.keys()].join(",").toLowerCase();
const containsBlocks = (node: HTMLElement) => !!node.querySelector(blockNodes);
/** Checks for a quote whose lines are paragraphs, as on most pages. It is imported as one block. */
const isQuoteOfParagraphs = (node: HTMLElement) => node.nodeName === "BLOCKQUOTE" && !node.querySelector(`:is(${blockNodes}):not(p)`);
/** Selector of elements that become separate blocks, because a text cannot contain them. */
const media = "img,video,iframe";
const isBlockNode = (node: Node): node is HTMLElement => node instanceof HTMLElement && (node.matches(blockNodes) || containsBlocks(node));

const hasText = (children: Child[]) => children.some((child) => !isText(child) || child.text.trim());
const hasSingleText = (type: string) => {
  const { root, elements } = kindOf(type)!;
  return elements[root]!.content === "text";
};

class HtmlReader {
  readonly blocks: Block[] = [];
  private line: Node[] = [];

  /** Adds the text since the last block as a paragraph. */
  endLine() {
    const children = readText(this.line);
    this.line = [];
    if (hasText(children)) this.blocks.push(newBlock("Paragraph", { children }));
  }

  readAll(nodes: Iterable<Node>) {
    for (const node of nodes) {
      if (isBlockNode(node)) {
        this.endLine();
        this.readNode(node);
      } else this.line.push(node);
    }
    this.endLine();
  }

  private readNode(node: HTMLElement) {
    // Text copied from a read-only document contains its blocks, see `useCopying`.
    const copiedBlocks = readDocument(node.dataset.document);
    if (copiedBlocks.length) return void this.blocks.push(...copiedBlocks);
    if (node.nodeName === "UL" || node.nodeName === "OL") return this.readList(node, Number(node.dataset.metaDepth) || 0);
    if (node.dataset.checked) return this.readTask(node);
    // Such as "mso-list: l0 level2 lfo1".
    const isOfficeItem = /mso-list:\s*l/i.test(node.getAttribute("style") ?? "");
    if (isOfficeItem) return this.readOfficeItem(node);
    const reader = readersByTag.get(node.nodeName);
    // Texts that contain blocks, such as a quote with a list or a paragraph with an image, are imported as several blocks.
    const isCallout = node.nodeName === "DL";
    const isOneBlock = isCallout || isQuoteOfParagraphs(node);
    const isSplit = reader && hasSingleText(reader.type) && containsBlocks(node) && !isOneBlock;
    const draft = isSplit ? undefined : reader?.read(node);
    // Captions are placed before the table.
    if (draft && node instanceof HTMLTableElement && node.caption) this.readAll(node.caption.childNodes);
    if (!draft) return this.readAll(node.childNodes);
    this.blocks.push(newBlock(reader!.type, draft, metaOf(node)));
    for (const mediaElement of node.querySelectorAll<HTMLElement>(media)) this.readNode(mediaElement);
  }

  private readList(list: HTMLElement, depth: number) {
    for (const item of list.children as Iterable<Element & HTMLElement>) {
      // Some programs place a nested list next to its item.
      if (item.nodeName === "UL" || item.nodeName === "OL") this.readList(item, depth + 1);
      else this.readItem(item, list.nodeName === "OL" ? "NumberedList" : "BulletedList", depth);
    }
  }

  private readItem(item: HTMLElement, type: string, depth: number) {
    const lists = [...item.children].filter(({ nodeName }) => nodeName === "UL" || nodeName === "OL") as HTMLElement[];
    const checkbox = item.querySelector<HTMLInputElement>(":scope > input[type=checkbox], :scope > p > input[type=checkbox]");
    // Some programs copy checkboxes as pictures, and their state as an attribute of the item.
    const checked = checkbox?.checked ?? (item.role === "checkbox" ? item.ariaChecked === "true" : undefined);
    const children = readText([...item.childNodes].filter((node) => !lists.includes(node as HTMLElement)));
    if (checked !== undefined) this.blocks.push(newBlock("TodoList", { children, props: { checked } }, { depth }));
    else if (hasText(children) || !lists.length) this.blocks.push(newBlock(type, { children }, { depth }));
    for (const mediaElement of item.querySelectorAll<HTMLElement>(media))
      if (!lists.some((list) => list.contains(mediaElement))) this.readNode(mediaElement);
    for (const list of lists) this.readList(list, depth + 1);
  }

  /** Imports a task as copied from a read-only document. */
  private readTask(node: HTMLElement) {
    const props = { checked: node.dataset.checked === "true" };
    this.blocks.push(newBlock("TodoList", { children: readText(node.childNodes), props }, metaOf(node)));
  }

  /** Word processors write list items as paragraphs that start with the number or bullet. */
  private readOfficeItem(node: HTMLElement) {
    const level = Number(/level(\d+)/i.exec(node.getAttribute("style") ?? "")?.[1] ?? 1);
    const marker = [...node.querySelectorAll<HTMLElement>("[style]")].find((element) =>
      /mso-list:\s*ignore/i.test(element.getAttribute("style")!),
    );
    // Such as "1." or "a)".
    const isNumbered = /^\s*[\p{L}\p{N}]+[.)]/u.test(marker?.textContent ?? "");
    const type = isNumbered ? "NumberedList" : "BulletedList";
    marker?.remove();
    this.blocks.push(newBlock(type, { children: readText(node.childNodes) }, { depth: level - 1 }));
  }
}

/** Converts external HTML to blocks, without loading resources or running scripts. */
export function readHtml(html: string): Block[] {
  const reader = new HtmlReader();
  const { body } = new DOMParser().parseFromString(html, "text/html");
  // These elements and their text are not content.
  for (const node of body.querySelectorAll("script,style,template,title,img[aria-roledescription=checkbox]")) node.remove();
  reader.readAll(body.childNodes);
  return reader.blocks;
}
