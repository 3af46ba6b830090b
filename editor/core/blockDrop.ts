/*
 * Lets whole blocks be dragged to the gaps between other blocks. While dragging, a line marks the
 * nearest gap. On drop, the same height lookup gives the gap's index, and the blocks are either
 * moved within this editor or inserted as a copy from elsewhere. In both cases they end up
 * selected.
 */
import { Plugin, type Transaction } from "prosemirror-state";
import type { EditorView } from "prosemirror-view";
import type { Block } from "#common/document/types.ts";
import { blockAt } from "./blocks.ts";
import { BlockSelection, selectedBlocks } from "./BlockSelection.ts";
import { asNodes, hasCopiedBlocks, readCopiedBlocks } from "./clipboard.ts";
import { gapAtHeight } from "./heights.ts";

/**
 * Gap n lies before block n, and the gap after the last block is the end of the document.
 */
const posOfGap = (tr: Transaction, index: number) => (index < tr.doc.childCount ? blockAt(tr.doc, index).pos : tr.doc.content.size);

/** Moves the selected blocks to a gap. */
function moveTo(view: EditorView, index: number) {
  const selected = selectedBlocks(view.state);
  // Gaps at the edges of the selection or within it change nothing: with blocks 2 and 3 selected,
  // these are gaps 2, 3 and 4.
  if (!selected || (index >= selected.from && index <= selected.to + 1)) return;
  const { tr, doc, selection } = view.state;
  const blocks = doc.children.slice(selected.from, selected.to + 1);
  tr.delete(selection.from, selection.to);
  // The index was measured before the deletion. With blocks 1 and 2 selected, gap 5 becomes gap 3,
  // while a gap above the selection stays as it is.
  const start = index > selected.to ? index - blocks.length : index;
  tr.insert(posOfGap(tr, start), blocks);
  view.dispatch(tr.setSelection(BlockSelection.between(tr.doc, start, start + blocks.length - 1)));
}

function insertAt(view: EditorView, index: number, blocks: Block[]) {
  const { tr } = view.state;
  tr.insert(posOfGap(tr, index), asNodes(blocks));
  // Relies on one node per block: three blocks inserted at gap 2 are selected as blocks 2 to 4.
  view.dispatch(tr.setSelection(BlockSelection.between(tr.doc, index, index + blocks.length - 1)));
}

/** Checks for dragged blocks of any editor on the page. ProseMirror handles dragged text. */
const hasBlocks = ({ dataTransfer }: DragEvent) => !!dataTransfer && hasCopiedBlocks(dataTransfer);

/** Shows the drop position between blocks, and handles drops anywhere on the surface, including the margin with the handle. */
function handleDrops(view: EditorView) {
  // The editor's DOM must already be attached when the plugin view is created.
  const surface = view.dom.parentElement!;
  const line = document.createElement("div");
  line.className = "pointer-events-none absolute right-6 left-13 h-0.5 rounded-full bg-accent-mark";

  function handleDragOver(event: DragEvent) {
    if (!hasBlocks(event)) return;
    // Converts a height in the window to one within the surface: a gap at 300 with the surface at
    // 100 puts the line at 199px.
    line.style.top = `${gapAtHeight(view, event.clientY).y - surface.getBoundingClientRect().top - 1}px`;
    surface.append(line);
    // Without this, the browser would not allow a drop here.
    event.preventDefault();
    event.stopPropagation();
  }
  function handleDragLeave({ relatedTarget }: DragEvent) {
    // The event also fires when the pointer moves between children, so the line stays while the
    // entered element is inside the surface.
    if (!surface.contains(relatedTarget as Node | null)) line.remove();
  }
  function drop(event: DragEvent) {
    line.remove();
    if (!hasBlocks(event)) return;
    event.preventDefault();
    event.stopPropagation();
    const { index } = gapAtHeight(view, event.clientY);
    const copied = readCopiedBlocks(event.dataTransfer!);
    // `dragging` is set if the drag started in this editor. Otherwise the blocks are inserted and
    // their source is left alone.
    if (view.dragging) moveTo(view, index);
    else if (copied) insertAt(view, index, copied.blocks);
    // Reset here because ProseMirror's own drop handler is bypassed, and the next drop could
    // otherwise pass for a move.
    view.dragging = null;
    view.focus();
  }
  // Captured before ProseMirror, which would insert the blocks as text.
  surface.addEventListener("dragover", handleDragOver, true);
  surface.addEventListener("dragleave", handleDragLeave);
  surface.addEventListener("drop", drop, true);
  return {
    destroy() {
      line.remove();
      // The capture flag has to match that of the registration, or the listener would stay on the
      // surface.
      surface.removeEventListener("dragover", handleDragOver, true);
      surface.removeEventListener("dragleave", handleDragLeave);
      surface.removeEventListener("drop", drop, true);
    },
  };
}

export const blockDrop = () => new Plugin({ view: handleDrops });
