/*
 * Adds a ProseMirror selection that covers whole top-level blocks, and reads block indexes from
 * it. Its ends belong between blocks, at depth 0, and must differ. Mapping and restoring a
 * bookmark check this and fall back to a nearby ordinary selection. `selectedBlocks` also accepts
 * a selected top-level node, so callers can treat both alike.
 */
import type { Node, ResolvedPos } from "prosemirror-model";
import { NodeSelection, Selection, type EditorState, type SelectionBookmark } from "prosemirror-state";
import type { Mappable } from "prosemirror-transform";

/** Selection of whole blocks, from the block where it started (anchor) to the one that Shift and arrow keys change (head). */
export class BlockSelection extends Selection {
  constructor($anchor: ResolvedPos, $head: ResolvedPos) {
    super($anchor, $head);
    // Tells ProseMirror to hide the browser's own selection highlight.
    this.visible = false;
  }

  /** Creates a selection between two block indexes, inclusive. */
  static between(doc: Node, anchor: number, head: number): BlockSelection {
    // Indexes outside the document move to its first or last block.
    const clamp = (index: number) => Math.max(Math.min(index, doc.childCount - 1), 0);
    const [anchorIndex, headIndex] = [clamp(anchor), clamp(head)];
    const positionBefore = (index: number) => doc.children.slice(0, index).reduce((size, node) => size + node.nodeSize, 0);
    // The anchor lies on the far side of its block, so that both end blocks are covered in either
    // direction. With block sizes 5, 7 and 4, `between(doc, 0, 1)` runs from 0 to 12, and
    // `between(doc, 1, 0)` from 12 to 0.
    const isForward = headIndex >= anchorIndex;
    return new BlockSelection(
      doc.resolve(positionBefore(isForward ? anchorIndex : anchorIndex + 1)),
      doc.resolve(positionBefore(isForward ? headIndex + 1 : headIndex)),
    );
  }

  override eq(other: Selection) {
    return other instanceof BlockSelection && other.anchor === this.anchor && other.head === this.head;
  }

  override map(doc: Node, mapping: Mappable): Selection {
    // The start is mapped forwards and the end backwards, so content inserted exactly at an edge
    // stays outside the selection.
    const $anchor = doc.resolve(mapping.map(this.anchor, this.anchor < this.head ? 1 : -1));
    const $head = doc.resolve(mapping.map(this.head, this.anchor < this.head ? -1 : 1));
    // The ends meet if all selected blocks were deleted, and have a depth if they now lie inside a
    // block.
    const isValid = !$anchor.depth && !$head.depth && $anchor.pos !== $head.pos;
    return isValid ? new BlockSelection($anchor, $head) : Selection.near($head);
  }

  override toJSON() {
    return { type: "blocks", anchor: this.anchor, head: this.head };
  }

  static override fromJSON(doc: Node, { anchor, head }: { anchor: number; head: number }) {
    return new BlockSelection(doc.resolve(anchor), doc.resolve(head));
  }

  override getBookmark(): SelectionBookmark {
    return new BlockBookmark(this.anchor, this.head);
  }
}
// Must equal the `type` written by `toJSON`, by which ProseMirror finds `fromJSON`. Registering an
// id twice throws an error.
Selection.jsonID("blocks", BlockSelection);

/**
 * Keeps plain positions instead of resolved ones, so the undo history can map them through changes
 * without having a document. They are checked again when resolved.
 */
class BlockBookmark implements SelectionBookmark {
  private anchor: number;
  private head: number;
  constructor(anchor: number, head: number) {
    this.anchor = anchor;
    this.head = head;
  }
  map(mapping: Mappable) {
    return new BlockBookmark(mapping.map(this.anchor), mapping.map(this.head));
  }
  resolve(doc: Node): Selection {
    const [$anchor, $head] = [doc.resolve(this.anchor), doc.resolve(this.head)];
    return $anchor.depth || $head.depth || $anchor.pos === $head.pos ? Selection.near($head) : new BlockSelection($anchor, $head);
  }
}

/** Indexes of the first and last selected block: in order of the selection, and in order of the document. */
export type BlockRange = { anchor: number; head: number; from: number; to: number };

/** Returns the range of selected blocks; undefined while the cursor is in a text. */
export function selectedBlocks({ doc, selection }: Pick<EditorState, "doc" | "selection">): BlockRange | undefined {
  // A selected node inside a block has a depth and does not count as a selected block.
  const coversBlocks = selection instanceof BlockSelection || (selection instanceof NodeSelection && !selection.$from.depth);
  if (!coversBlocks) return undefined;
  const from = doc.resolve(selection.from).index();
  // The index at the end position is that of the following block, hence the subtraction. With
  // block sizes 5, 7 and 4, a selection from 0 to 12 gives `from` 0 and `to` 2 - 1 = 1.
  const to = doc.resolve(selection.to).index() - 1;
  return selection.head < selection.anchor ? { anchor: to, head: from, from, to } : { anchor: from, head: to, from, to };
}
