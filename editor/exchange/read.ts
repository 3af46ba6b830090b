import { readDocument } from "#common/document/document.ts";
import { aligns, type Align, type Block, type Child } from "#common/document/types.ts";
import { blockEditing } from "../blocks/editing.ts";
import { kindOf } from "../blocks/index.ts";
import { newBlock } from "../blocks/newBlock.ts";
import { containers, readText } from "./text.ts";

const readers = new Map(
  Object.entries(blockEditing).flatMap(([type, { readers = {} }]) =>
    Object.entries(readers).map(([node, read]) => [node, { type, read }] as const),
  ),
);

function metaOf({ dataset }: HTMLElement): Partial<Block["meta"]> {
  const depth = Number(dataset.metaDepth);
  return {
    ...(Number.isInteger(depth) && depth >= 0 && { depth }),
    ...(aligns.includes(dataset.metaAlign as Align) && { align: dataset.metaAlign as Align }),
  };
}

const blockNodes = [containers, ...readers.keys()].join(",").toLowerCase();
const containsBlocks = (node: HTMLElement) => !!node.querySelector(blockNodes);
/** Most pages wrap the lines of a quote in paragraphs. */
const containsLines = (node: HTMLElement) => node.nodeName === "BLOCKQUOTE" && !node.querySelector(`:is(${blockNodes}):not(p)`);
/** Elements that a text cannot contain. */
const media = "img,video,iframe";
const isBlockNode = (node: Node): node is HTMLElement => node instanceof HTMLElement && (node.matches(blockNodes) || containsBlocks(node));

const hasText = (children: Child[]) => children.some((child) => !("text" in child) || (child.text as string).trim());

class HtmlReader {
  readonly blocks: Block[] = [];
  private line: Node[] = [];

  /** Text between blocks becomes a paragraph. */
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
    const copiedBlocks = readDocument(node.dataset.document);
    if (copiedBlocks.length) return void this.blocks.push(...copiedBlocks);
    if (node.nodeName === "UL" || node.nodeName === "OL") return this.readList(node, Number(node.dataset.metaDepth) || 0);
    if (node.dataset.checked) return this.readTask(node);
    if (/mso-list:\s*l/i.test(node.getAttribute("style") ?? "")) return this.readOfficeItem(node);
    const reader = readers.get(node.nodeName);
    // Quotes with lists, and paragraphs with images, are imported in parts.
    const isText = reader && kindOf(reader.type)!.elements[kindOf(reader.type)!.root]!.content === "text";
    const isSplit = isText && node.nodeName !== "DL" && containsBlocks(node) && !containsLines(node);
    const draft = isSplit ? undefined : reader?.read(node);
    // Captions are placed before the table.
    if (draft && node instanceof HTMLTableElement && node.caption) this.readAll(node.caption.childNodes);
    if (draft) this.blocks.push(newBlock(reader!.type, draft, metaOf(node)));
    else this.readAll(node.childNodes);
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
    const children = readText([...item.childNodes].filter((node) => !lists.includes(node as HTMLElement)));
    if (checkbox) this.blocks.push(newBlock("TodoList", { children, props: { checked: checkbox.checked } }, { depth }));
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
    const marker = [...node.querySelectorAll<HTMLElement>("[style]")].find((part) =>
      /mso-list:\s*ignore/i.test(part.getAttribute("style")!),
    );
    const type = /^\s*\w+[.)]/.test(marker?.textContent ?? "") ? "NumberedList" : "BulletedList";
    marker?.remove();
    this.blocks.push(newBlock(type, { children: readText(node.childNodes) }, { depth: level - 1 }));
  }
}

/** Converts external HTML to blocks, without loading resources or running scripts. */
export function readHtml(html: string): Block[] {
  const reader = new HtmlReader();
  const { body } = new DOMParser().parseFromString(html, "text/html");
  // Their text is not content.
  for (const node of body.querySelectorAll("script,style,template,title")) node.remove();
  reader.readAll(body.childNodes);
  return reader.blocks;
}
