import { Fragment, Slice, type Node } from "prosemirror-model";
import { Plugin, Selection, TextSelection, type EditorState, type Transaction } from "prosemirror-state";
import type { EditorView } from "prosemirror-view";
import { elementsOf } from "#common/document/document.ts";
import { newId } from "#common/document/ids.ts";
import type { Block, Properties } from "#common/document/types.ts";
import { newBlock } from "../blocks/newBlock.ts";
import { safeUrl } from "../rendering/safeUrl.ts";
import { readHtml } from "../exchange/read.ts";
import { blocksToText, writeBlocks } from "../exchange/write.ts";
import { selectedBlocks } from "./BlockSelection.ts";
import { blockFrom, newParagraph, readBlock, writeInline } from "./codec.ts";
import { selectionAtGap, type FoundBlock } from "./blocks.ts";
import { targetBlocks, deleteSelection, isInTextBlock, isTextBlock, leaveSelectedMedia } from "./commands.ts";
import { linkType, paragraphType, schema } from "./schema.ts";

/** MIME type of copied blocks, since HTML cannot represent all their properties. */
const ownType = "application/x-vorkan-blocks";

/** Copied blocks. `isWhole` prevents merging them with the text at the destination. */
export type CopiedBlocks = { blocks: Block[]; isWhole?: boolean };

/** Returns the selection as blocks. If it covers several blocks, tables and accordions among them are included completely. */
export function copySelection(state: EditorState): CopiedBlocks {
  const { selection, doc } = state;
  const { $from, $to, from, to } = selection;
  if (selectedBlocks(state)) return { blocks: targetBlocks(state).map(({ node }) => blockFrom(node)), isWhole: true };
  const isInsideTableOrAccordion = $from.index(0) === $to.index(0) && !isInTextBlock($from);
  if (isInsideTableOrAccordion) {
    const part = $from.sameParent($to) ? undefined : cutBlock(targetBlocks(state)[0]!, from, to);
    if (part) return { blocks: [blockFrom(part)] };
    // Text within one cell or item is copied as paragraphs, and so is a part that would be an invalid block.
    const lines: Block[] = [];
    doc.nodesBetween(from, to, (node, pos) => {
      if (node.isTextblock) lines.push(newBlock("Paragraph", { children: writeInline(cutText(node, pos, from, to)) }));
      return !node.isTextblock;
    });
    return { blocks: lines };
  }
  const cut = ({ node, pos }: FoundBlock) => (isTextBlock(node) ? node.copy(cutText(node, pos, from, to)) : node);
  return { blocks: targetBlocks(state).map((found) => blockFrom(cut(found))) };
}

const cutText = (node: Node, pos: number, from: number, to: number) =>
  node.content.cut(Math.max(from - pos - 1, 0), Math.min(to - pos - 1, node.content.size));

/** Returns the selected part of a block, such as a table with the selected cells; undefined if the part would be an invalid block. */
function cutBlock({ node, pos }: Pick<FoundBlock, "node" | "pos">, from: number, to: number): Node | undefined {
  if (node.isTextblock) return node.copy(cutText(node, pos, from, to));
  const parts: (Node | undefined)[] = [];
  let includesFirst = true;
  node.forEach((child, offset, index) => {
    const start = pos + 1 + offset;
    if (start + child.nodeSize <= from || start >= to) return;
    if (!parts.length) includesFirst = index === 0;
    parts.push(cutBlock({ node: child, pos: start }, from, to));
  });
  const content = parts.every((part) => !!part) && Fragment.from(parts);
  const { props } = node.attrs as { props: Properties | null };
  // Without its first row, a table has no header row.
  const attrs = includesFirst || !props?.headerRow ? node.attrs : { ...node.attrs, props: { ...props, headerRow: false } };
  return content && node.type.validContent(content) ? node.type.create(attrs, content) : undefined;
}

export function writeClipboard(data: DataTransfer, copied: CopiedBlocks) {
  data.setData(ownType, JSON.stringify(copied));
  data.setData("text/html", writeBlocks(copied.blocks, "toHtml"));
  data.setData("text/plain", blocksToText(copied.blocks));
}

export const hasCopiedBlocks = (data: DataTransfer) => data.types.includes(ownType);

export function readCopiedBlocks(data: DataTransfer): CopiedBlocks | undefined {
  try {
    const { blocks, isWhole } = JSON.parse(data.getData(ownType)) as CopiedBlocks;
    const isBlock = (block: Block) => typeof block.type === "string" && Array.isArray(block.value) && typeof block.meta === "object";
    return blocks.length && blocks.every(isBlock) ? { blocks, isWhole } : undefined;
  } catch {
    // The data is missing, or another program uses the same type.
    return undefined;
  }
}

/** Converts a table with a single cell to a paragraph, because spreadsheets copy one cell as a table. */
function unwrapSingleCell(blocks: Block[]): Block[] {
  const cells = blocks.length === 1 && blocks[0]!.type === "Table" ? elementsOf(blocks[0]!.value[0]!).flatMap(elementsOf) : [];
  return cells.length === 1 ? [newBlock("Paragraph", { children: cells[0]!.children })] : blocks;
}

function readClipboard(data: DataTransfer, { $from }: Selection): CopiedBlocks {
  const copied = readCopiedBlocks(data);
  if (copied) return copied;
  const plain = data.getData("text/plain").replace(/\r\n?/g, "\n");
  // Code blocks preserve whitespace and empty lines.
  if (plain && $from.parent.type.spec.code) return { blocks: [newBlock("Code", { children: [{ text: plain }] })] };
  const html = data.getData("text/html");
  const blocks = html ? readHtml(html) : [];
  if (blocks.length) return { blocks: unwrapSingleCell(blocks) };
  return {
    blocks: plain
      .split("\n")
      .filter((line) => line.trim())
      .map((line) => newBlock("Paragraph", { children: [{ text: line }] })),
  };
}

/** Converts blocks to nodes with new ids, because the originals may still be in the document. */
export const asNodes = (blocks: Block[]) => blocks.map((block) => readBlock({ ...block, id: newId(), meta: { ...block.meta, order: 0 } }));

/** Converts blocks to lines of text, for cells and code blocks. */
function asLines(nodes: Node[]): Fragment {
  const linesOf = (node: Node): (readonly Node[])[] => (isTextBlock(node) ? [node.children] : node.children.flatMap(linesOf));
  const lines = nodes.flatMap(linesOf);
  return Fragment.fromArray(lines.flatMap((line, index) => (index ? [schema.text("\n"), ...line] : line)));
}

/** Replaces the selection by blocks, which fill an empty line or split a text. @internal */
export function insertCopiedBlocks(tr: Transaction, { blocks, isWhole }: CopiedBlocks): Transaction {
  const nodes = asNodes(blocks);
  const [first, last] = [nodes[0], nodes.at(-1)];
  if (!first || !last) return tr;
  const size = Fragment.from(nodes).size;
  function finish(at: number) {
    // Adds a line after an inserted image at the end of the document.
    if (last!.isLeaf && at === tr.doc.content.size) tr.insert(at, newParagraph());
    return tr.setSelection(selectionAtGap(tr.doc, at)).scrollIntoView();
  }
  function insertBetween(from: number, to = from) {
    tr.replaceWith(from, to, nodes);
    return finish(from + size);
  }

  leaveSelectedMedia(tr);
  if (selectedBlocks(tr)) return insertBetween(tr.selection.from, tr.selection.to);
  const { $from, from } = deleteSelection(tr).selection;
  const { parent, parentOffset } = $from;
  const stepsBefore = tr.steps.length;
  if (!isInTextBlock($from) || parent.type.spec.code) {
    // Images and other blocks without text are placed below.
    const media = nodes.filter(({ isLeaf }) => isLeaf);
    tr.insert($from.after(1), media);
    tr.replace(from, from, new Slice(asLines(nodes), 0, 0));
  } else {
    const canMerge = (node: Node) => !isWhole && isTextBlock(node);
    // Text fills an empty heading or list item; other blocks replace it.
    const fillsTextBlock = canMerge(first) && first.type === paragraphType && parent.type !== paragraphType;
    if (!parent.content.size && !fillsTextBlock) return insertBetween($from.before(), $from.after());
    // At the start or end of a text, blocks that cannot be merged with it are inserted above or below.
    if (!canMerge(first) && !parentOffset) return insertBetween($from.before());
    if (!canMerge(first) && parentOffset === parent.content.size) return insertBetween($from.after());
    tr.replace(from, from, new Slice(Fragment.from(nodes), canMerge(first) ? 1 : 0, canMerge(last) ? 1 : 0));
  }
  return finish(tr.mapping.slice(stepsBefore).map(from, 1));
}

/** Links the selected text to a pasted URL, or inserts the URL as a link. */
function pasteLink(view: EditorView, data: DataTransfer) {
  const url = data.getData("text/plain").trim();
  const { selection, tr } = view.state;
  // Images and links that were copied from other pages also have a URL as text, but are pasted as HTML.
  if (hasCopiedBlocks(data) || (selection.empty && data.getData("text/html"))) return false;
  if (!/^https?:\/\/\S+$/i.test(url) || !safeUrl(url) || !(selection instanceof TextSelection)) return false;
  const { $from, $to, empty, from, to } = selection;
  if (!$from.sameParent($to) || !$from.parent.type.allowsMarkType(linkType)) return false;
  const link = linkType.create({ id: newId(), props: { url } });
  if (empty) tr.replaceSelectionWith(schema.text(url, [link]), false);
  else tr.addMark(from, to, link);
  view.dispatch(tr.setMeta("paste", true));
  return true;
}

function paste(view: EditorView, { clipboardData }: ClipboardEvent) {
  if (!clipboardData) return false;
  if (pasteLink(view, clipboardData)) return true;
  view.dispatch(insertCopiedBlocks(view.state.tr, readClipboard(clipboardData, view.state.selection)).setMeta("paste", true));
  return true;
}

function copy(view: EditorView, { clipboardData, type }: ClipboardEvent) {
  if (!clipboardData || view.state.selection.empty) return false;
  clipboardData.clearData();
  writeClipboard(clipboardData, copySelection(view.state));
  if (type === "cut") view.dispatch(deleteSelection(view.state.tr).scrollIntoView().setMeta("uiEvent", "cut"));
  return true;
}

/** Moves dragged text by cutting and pasting, because ProseMirror would merge table cells. */
function moveText(view: EditorView, event: DragEvent, _slice: Slice, isMoved: boolean) {
  const position = view.posAtCoords({ left: event.clientX, top: event.clientY });
  if (!view.dragging || !position) return false;
  const { state } = view;
  const { from, to } = state.selection;
  if (position.pos >= from && position.pos <= to) return true;
  const tr = isMoved ? deleteSelection(state.tr) : state.tr;
  view.dispatch(insertCopiedBlocks(tr.setSelection(Selection.near(tr.doc.resolve(tr.mapping.map(position.pos)))), copySelection(state)));
  return true;
}

/** Handles drops from outside the editor. */
function drop(view: EditorView, event: DragEvent) {
  const position = view.posAtCoords({ left: event.clientX, top: event.clientY });
  if (view.dragging || !event.dataTransfer || !position) return false;
  const tr = view.state.tr.setSelection(Selection.near(view.state.doc.resolve(position.pos)));
  view.dispatch(insertCopiedBlocks(tr, readClipboard(event.dataTransfer, tr.selection)));
  view.focus();
  return true;
}

const preventingDefault =
  <E extends Event>(handle: (view: EditorView, event: E) => boolean) =>
  (view: EditorView, event: E) => {
    if (!handle(view, event)) return false;
    event.preventDefault();
    return true;
  };

export const clipboard = () =>
  new Plugin({
    props: {
      handleDOMEvents: {
        copy: preventingDefault(copy),
        cut: preventingDefault(copy),
        paste: preventingDefault(paste),
        drop: preventingDefault(drop),
      },
      handleDrop: moveText,
    },
  });
