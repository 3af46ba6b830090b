/*
 * Draws the React side of parts into their host elements. Which hosts exist is read from the
 * editor's store, while each part redraws by itself when its place or selection changes.
 */
import { memo, useReducer, useLayoutEffect, useSyncExternalStore } from "react";
import { createPortal } from "react-dom";
import { changesOf } from "./blocks.ts";
import type { Editor } from "./Editor.ts";
import type { PartView } from "./PartView.ts";

const keys = new WeakMap<PartView, string>();
let count = 0;
/**
 * `set` returns the map, so the chained `get` yields the new key. The first part gets `part-1` and
 * keeps it while it exists.
 */
const keyOf = (part: PartView) => keys.get(part) ?? keys.set(part, `part-${++count}`).get(part)!;

/** Renders the React parts of blocks into their elements. */
export function PartPortals({ editor }: { editor: Editor }) {
  const hosted = useSyncExternalStore(editor.parts.subscribe, () => editor.parts.hosted);
  return hosted.map((part) => createPortal(<PartDrawing editor={editor} part={part} />, part.host!, keyOf(part)));
}

const PartDrawing = memo(function PartDrawing({ editor, part }: { editor: Editor; part: PartView }) {
  const [, drawAgain] = useReducer((times: number) => times + 1, 0);
  // `draw` changes the part object itself, which `memo` cannot notice, so the part needs a way to
  // request a render.
  useLayoutEffect(() => {
    part.onChange = drawAgain;
    return () => void (part.onChange = () => {});
  }, [part]);

  const { place, isSelected } = part;
  const props = { ...place, isSelected, isEditable: true, changes: changesOf(editor.view, place.block.id) };
  return (
    <>
      {part.kind.Part && <part.kind.Part {...props} />}
      {part.EditingPart && <part.EditingPart {...props} />}
    </>
  );
});
