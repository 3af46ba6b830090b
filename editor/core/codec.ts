/*
 * Translates between stored blocks and ProseMirror nodes in both directions. readBlock descends
 * through readElement, readInline and readText; whatever these cannot represent raises
 * UnsupportedContent, and the block then becomes one opaque node that carries its stored type and
 * value. blockFrom takes the way back through writeElement and writeInline. Properties the schema
 * does not know travel along in `more` attributes or a mark, so a round trip keeps them.
 * WrittenDocument builds the initial document and caches the text of each block, so that write
 * serializes just what has changed.
 */
import { Fragment, type Mark, type Node } from "prosemirror-model";
import { joinBlocks, readDocument, writeBlock, type WrittenBlock } from "#common/document/document.ts";
import { newId } from "#common/document/ids.ts";
import { isText, marks, type Block, type Child, type Element, type Properties, type TextNode } from "#common/document/types.ts";
import { isSame } from "#core/lib/same.ts";
import { blockKinds, kindOf } from "../blocks/index.ts";
import {
  blockOf,
  elementType,
  unsupportedBlock,
  linkType,
  markType,
  moreType,
  nodeName,
  paragraphType,
  schema,
  type BlockAttribute,
} from "./schema.ts";

const nullIfEmpty = (properties: Properties) => (Object.keys(properties).length ? properties : null);

/**
 * Checks just that the entries are objects. Whether each one is a text or an element is decided
 * later, by readInline or readElement.
 */
const areChildren = (children: unknown): children is Child[] =>
  Array.isArray(children) && children.every((child) => typeof child === "object" && child !== null);

/** Thrown for stored content that does not match this version's schema. */
class UnsupportedContent extends Error {}

/** Converts a text to a node. Properties that this version does not support are preserved in a mark. */
function readText({ text, ...properties }: TextNode, link: Mark[], isPlain: boolean): Node[] {
  // ProseMirror throws on empty text nodes, so an empty text becomes no node. writeInline puts an
  // empty text back when nothing else is there.
  if (!text) return [];
  // A mark counts as supported when its value is exactly true. Any other value goes to the
  // preserved properties, as does every property in plain content such as code.
  const supportedMarks = isPlain ? [] : marks.filter((mark) => properties[mark] === true);
  const unsupported = nullIfEmpty(
    Object.fromEntries(Object.entries(properties).filter(([name]) => !supportedMarks.includes(name as never))),
  );
  const allMarks = [
    ...link,
    ...supportedMarks.map((mark) => markType(mark).create()),
    ...(unsupported ? [moreType.create({ properties: unsupported })] : []),
  ];
  return [schema.text(text, allMarks)];
}

/**
 * Plain content accepts texts alone. A link is accepted elsewhere if its children are all texts,
 * so a link within a link makes the whole block unsupported.
 */
function readInline(child: Child, isPlain: boolean): Node[] {
  if (isText(child)) return readText(child, [], isPlain);
  const { id, type, children, props = null, ...more } = child;
  const isSupportedLink = type === "link" && areChildren(children) && children.every(isText);
  if (!isSupportedLink || isPlain) throw new UnsupportedContent();
  // Each text gets its own link mark with equal attributes. writeInline relies on that equality to
  // gather the texts into one link again.
  return children.flatMap((text) => readText(text, [linkType.create({ id, props, more: nullIfEmpty(more) })], false));
}

const isEmptyText = (child: Child) => isText(child) && child.text === "";

/**
 * The block attribute belongs to the root element; nested elements get null.
 */
function readElement(element: Element, block: BlockAttribute | null): Node {
  const { id, type, children, props = null, ...more } = element;
  const nodeType = typeof type === "string" ? schema.nodes[nodeName(type)] : undefined;
  if (!nodeType || typeof id !== "string" || !areChildren(children)) throw new UnsupportedContent();
  const attrs = { id, props, more: nullIfEmpty(more), block };
  if (nodeType.isLeaf) {
    // A leaf node has no room for text, so anything but empty texts would be lost here. On the way
    // back, writeInline gives a leaf its single empty text.
    if (!children.every(isEmptyText)) throw new UnsupportedContent();
    return nodeType.create(attrs);
  }
  const content = nodeType.inlineContent
    ? children.flatMap((child) => readInline(child, nodeType.spec.code === true))
    : children.map((child) => readElement(child as Element, null));
  const fragment = Fragment.from(content);
  // create does not check content against the schema, so without this test a misplaced child would
  // produce an invalid document.
  if (!nodeType.validContent(fragment)) throw new UnsupportedContent();
  return nodeType.create(attrs, fragment);
}

/** Converts a stored block to a node. Unsupported content is preserved unchanged. */
export function readBlock(stored: Block): Node {
  const { id, type, value, meta, ...more } = stored;
  // The order is kept out of the node because its place in the document expresses it. blockFrom
  // writes 0 instead.
  const { order: _, ...rest } = meta;
  const block: BlockAttribute = { id, meta: rest, ...(nullIfEmpty(more) && { more }) };
  const root = value[0];
  try {
    // For an unknown type kindOf gives no root. Should the element's type be missing too, both
    // sides are undefined and match, but readElement then rejects the element.
    if (value.length === 1 && root && root.type === kindOf(type)?.root) return readElement(root, block);
  } catch (error) {
    // Other errors are passed on, so that a programming error does not pass for unsupported
    // content.
    if (!(error instanceof UnsupportedContent)) throw error;
  }
  return schema.nodes[unsupportedBlock]!.create({ block, stored: { type, value } });
}

function textProperties(node: Node): TextNode {
  const markEntries = marks.filter((mark) => markType(mark).isInSet(node.marks)).map((mark) => [mark, true]);
  const unsupported = moreType.isInSet(node.marks)?.attrs.properties as Properties | undefined;
  // Supported marks are spread last and win. If a stored mark had an unsupported value and the
  // user then sets that mark, true is written.
  return { text: node.text ?? "", ...unsupported, ...Object.fromEntries(markEntries) };
}

/** Adds a text to the children, merged with the last one if both have equal marks. */
function addText(children: Child[], { text, ...properties }: TextNode) {
  const last = children.at(-1);
  // Both texts are blanked for the comparison, so just the other properties count: "ab" and "c"
  // with equal marks become "abc". This changes the last child in place, which works because the
  // children are newly built objects.
  if (last && isText(last) && isSame({ ...last, text: "" }, { ...properties, text: "" })) last.text += text;
  else children.push({ text, ...properties });
}

export function writeInline(content: Fragment): Child[] {
  const children: Child[] = [];
  let previousLink: Mark | undefined;
  content.forEach((node) => {
    const link = linkType.isInSet(node.marks);
    const text = textProperties(node);
    if (!link) addText(children, text);
    else if (previousLink?.eq(link)) addText((children.at(-1) as Element).children, text);
    else {
      const { id, props, more } = link.attrs;
      children.push({ id: id ?? newId(), type: "link", children: [text], ...(props && { props }), ...more });
    }
    // Plain text resets this to undefined. Link, plain text and the same link again thus give
    // three children; otherwise the third text would be added to the children of a plain text,
    // which has none.
    previousLink = link;
  });
  return children.length ? children : [{ text: "" }];
}

function writeElement(node: Node): Element {
  const { id, props, more } = node.attrs;
  const isNested = !node.isLeaf && !node.inlineContent;
  const children = isNested ? node.children.map(writeElement) : writeInline(node.content);
  return { id, type: elementType(node), children, ...(props && { props }), ...more };
}

/**
 * Reverses kindOf. A map keeps the last entry of a repeated key, so this requires that no two
 * kinds share a root.
 */
const typeOfRoot = new Map(blockKinds.map(({ root, type }) => [root, type]));

export const typeOfBlock = (node: Node): string => node.attrs.stored?.type ?? typeOfRoot.get(elementType(node));

/** Converts a node to a stored block, without its position. */
export function blockFrom(node: Node): Block {
  const { id, meta, more } = blockOf(node);
  const value = node.type.name === unsupportedBlock ? node.attrs.stored.value : [writeElement(node)];
  return { id: id!, type: typeOfBlock(node), value, meta: { ...meta, order: 0 }, ...more };
}

export const documentOf = (blocks: readonly Block[]): Node =>
  schema.nodes.doc!.create(null, blocks.length ? blocks.map(readBlock) : [newParagraph()]);

export const newParagraph = (): Node => paragraphType.create({ id: newId(), block: { id: newId(), meta: { depth: 0 } } });

/**
 * Serializes an edited document. Unchanged blocks, and those restored by undo, keep their original text, even if this version would write
 * it differently.
 */
export class WrittenDocument {
  readonly initialDoc: Node;
  private text: string;
  /**
   * Keyed by node identity: edits reuse the nodes they do not touch, and entries of discarded
   * nodes can be collected.
   */
  private serialized = new WeakMap<Node, WrittenBlock>();
  /**
   * Finds the initial node by block id when undo has created an equal node with a new identity. It
   * also keeps these nodes alive, and with them their entries in `serialized`.
   */
  private originals = new Map<string, Node>();

  constructor(text?: string) {
    const blocks = readDocument(text);
    this.initialDoc = documentOf(blocks);
    this.text = text ?? "";
    for (const [index, block] of blocks.entries()) {
      // documentOf creates one node per block in the same order, so the indexes match. Without
      // blocks, its added paragraph is not registered.
      const node = this.initialDoc.child(index);
      this.serialized.set(node, writeBlock(block));
      this.originals.set(block.id, node);
    }
  }

  write(doc: Node): string {
    if (doc.eq(this.initialDoc)) return this.text;
    return joinBlocks(doc.children.map((node) => this.blockText(node)));
  }

  private blockText(node: Node): WrittenBlock {
    const cached = this.serialized.get(node);
    if (cached) return cached;
    const original = this.originals.get(blockOf(node).id!);
    const text = original?.eq(node) ? this.serialized.get(original)! : writeBlock(blockFrom(node));
    this.serialized.set(node, text);
    return text;
  }
}
