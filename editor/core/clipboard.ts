import { Fragment, Slice, type Node } from "prosemirror-model";
import { Plugin, Selection, TextSelection, type EditorState, type Transaction } from "prosemirror-state";
import type { EditorView } from "prosemirror-view";
import { newId } from "#common/document/ids.ts";
import type { Block } from "#common/document/types.ts";
import { newBlock } from "../blocks/newBlock.ts";
import { safeAddress } from "../drawing/address.ts";
import { readHtml } from "../exchange/read.ts";
import { blocksToText, writeBlocks } from "../exchange/write.ts";
import { selectedBlocks } from "./BlockSelection.ts";
import { blockFrom, readBlock, writeInline } from "./codec.ts";
import { chosenBlocks, deleteSelected, inFlatBlock, isFlat } from "./commands.ts";
import { linkType, schema } from "./schema.ts";

/** Under this type the blocks themselves lie on the clipboard: HTML cannot hold all that they are. */
const ownType = "application/x-vorkan-blocks";

/** What is selected, as blocks. A table or an accordion that is partly covered by a longer selection comes whole. */
export function copiedBlocks(state: EditorState): Block[] {
  const { selection, doc } = state;
  const { $from, $to, from, to } = selection;
  if (selectedBlocks(state)) return chosenBlocks(state).map(({ node }) => blockFrom(node));
  if ($from.index(0) === $to.index(0) && !inFlatBlock($from)) {
    const lines: Block[] = [];
    doc.nodesBetween(from, to, (node, pos) => {
      if (node.isTextblock) lines.push(newBlock("Paragraph", { children: writeInline(cutText(node, pos, from, to)) }));
      return !node.isTextblock;
    });
    return lines;
  }
  return chosenBlocks(state).map(({ node, pos }) => blockFrom(isFlat(node) ? node.copy(cutText(node, pos, from, to)) : node));
}

const cutText = (node: Node, pos: number, from: number, to: number) =>
  node.content.cut(Math.max(from - pos - 1, 0), Math.min(to - pos - 1, node.content.size));

export function giveBlocks(data: DataTransfer, blocks: Block[]) {
  data.setData(ownType, JSON.stringify(blocks));
  data.setData("text/html", writeBlocks(blocks, "toHtml"));
  data.setData("text/plain", blocksToText(blocks));
}

function readOwn(data: DataTransfer): Block[] | undefined {
  try {
    const blocks: unknown = JSON.parse(data.getData(ownType));
    const isWhole = (block: Block) => typeof block?.type === "string" && Array.isArray(block.value) && typeof block.meta === "object";
    return Array.isArray(blocks) && blocks.length && blocks.every(isWhole) ? blocks : undefined;
  } catch {
    // another program may use the same type
    return undefined;
  }
}

function takeBlocks(data: DataTransfer): Block[] {
  const own = readOwn(data);
  if (own) return own;
  const html = data.getData("text/html");
  const read = html ? readHtml(html) : [];
  if (read.length) return read;
  const lines = data.getData("text/plain").split(/[\r\n]+/);
  return lines.filter((line) => line.trim()).map((line) => newBlock("Paragraph", { children: [{ text: line }] }));
}

/** Blocks on the clipboard may still stand in the document, so they come with new names. */
const asNodes = (blocks: Block[]) => blocks.map((block) => readBlock({ ...block, id: newId(), meta: { ...block.meta, order: 0 } }));

/** Inside a cell or a code block there is only text: every block becomes a line of it. */
function asLines(nodes: Node[]): Fragment {
  const lines = nodes.map((node) => (isFlat(node) ? node.children : textLines(node)));
  return Fragment.fromArray(lines.flatMap((line, index) => (index ? [schema.text("\n"), ...line] : line)));
}
function textLines(node: Node): readonly Node[] {
  const text = node.textBetween(0, node.content.size, "\n");
  return text ? [schema.text(text)] : [];
}

/** Puts blocks in place of the selection: into an empty line, or into the middle of a text, which they part. */
export function putBlocks(tr: Transaction, blocks: Block[]): Transaction {
  const nodes = asNodes(blocks);
  const [first, last] = [nodes[0], nodes.at(-1)];
  if (!first || !last) return tr;
  const end = (at: number) => tr.setSelection(Selection.near(tr.doc.resolve(Math.min(at, tr.doc.content.size)), -1)).scrollIntoView();

  if (selectedBlocks({ doc: tr.doc, selection: tr.selection })) {
    const { from, to } = tr.selection;
    return tr.replaceWith(from, to, nodes) && end(tr.mapping.map(to));
  }
  deleteSelected(tr);
  const { $from, from } = tr.selection;
  const { parent } = $from;
  const steps = tr.steps.length;
  if (!inFlatBlock($from) || parent.type.spec.code) {
    tr.replace(from, from, new Slice(asLines(nodes), 0, 0));
  } else if (!parent.content.size) {
    tr.replaceWith($from.before(), $from.after(), nodes);
  } else if (!isFlat(first) && (!$from.parentOffset || $from.parentOffset === parent.content.size)) {
    tr.insert($from.parentOffset ? $from.after() : $from.before(), nodes);
  } else {
    tr.replace(from, from, new Slice(Fragment.from(nodes), isFlat(first) ? 1 : 0, isFlat(last) ? 1 : 0));
  }
  return end(tr.mapping.slice(steps).map(from, 1));
}

/** An address pasted over words links them. */
function linkWords(view: EditorView, data: DataTransfer) {
  const address = data.getData("text/plain").trim();
  const { selection, tr } = view.state;
  if (!/^https?:\/\/\S+$/i.test(address) || !safeAddress(address) || !(selection instanceof TextSelection)) return false;
  const { $from, $to, empty, from, to } = selection;
  if (!$from.sameParent($to) || !$from.parent.type.allowsMarkType(linkType)) return false;
  const link = linkType.create({ id: newId(), props: { url: address } });
  view.dispatch(empty ? tr.replaceSelectionWith(schema.text(address, [link]), false) : tr.addMark(from, to, link));
  return true;
}

function paste(view: EditorView, { clipboardData }: ClipboardEvent) {
  if (!clipboardData) return false;
  if (linkWords(view, clipboardData)) return true;
  const blocks = takeBlocks(clipboardData);
  if (blocks.length) view.dispatch(putBlocks(view.state.tr, blocks).setMeta("paste", true));
  return true;
}

function copy(view: EditorView, { clipboardData, type }: ClipboardEvent) {
  if (!clipboardData || view.state.selection.empty) return false;
  clipboardData.clearData();
  giveBlocks(clipboardData, copiedBlocks(view.state));
  if (type === "cut") view.dispatch(deleteSelected(view.state.tr).scrollIntoView().setMeta("uiEvent", "cut"));
  return true;
}

/** What comes from outside; the core moves what is dragged within the editor. */
function drop(view: EditorView, event: DragEvent) {
  const place = view.posAtCoords({ left: event.clientX, top: event.clientY });
  if (view.dragging || !event.dataTransfer || !place) return false;
  const blocks = takeBlocks(event.dataTransfer);
  const tr = view.state.tr.setSelection(Selection.near(view.state.doc.resolve(place.pos)));
  if (blocks.length) view.dispatch(putBlocks(tr, blocks));
  view.focus();
  return true;
}

const handled =
  <E extends Event>(handle: (view: EditorView, event: E) => boolean) =>
  (view: EditorView, event: E) => {
    if (!handle(view, event)) return false;
    event.preventDefault();
    return true;
  };

export const clipboard = () =>
  new Plugin({ props: { handleDOMEvents: { copy: handled(copy), cut: handled(copy), paste: handled(paste), drop: handled(drop) } } });
