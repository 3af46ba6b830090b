/*
 * Draws the React side of node views through portals, so that components sit inside ProseMirror's
 * DOM but share one React tree. The list of views comes from the editor's store, while a change
 * within one view arrives through its `onChange` and leaves the others alone.
 */
import { memo, useReducer, useLayoutEffect, useSyncExternalStore } from "react";
import { createPortal } from "react-dom";
import { changesOf } from "./blocks.ts";
import type { Editor } from "./Editor.ts";
import type { ElementNodeView } from "./ElementNodeView.ts";

/**
 * Weak keys let removed views be collected. A stable key keeps a component's state when views
 * before it come or go.
 */
const keys = new WeakMap<ElementNodeView, string>();
let count = 0;
function keyOf(view: ElementNodeView) {
  let key = keys.get(view);
  if (!key) keys.set(view, (key = `view-${++count}`));
  return key;
}

/** Renders the React components of blocks into their elements. */
export function NodeViewPortals({ editor }: { editor: Editor }) {
  const views = useSyncExternalStore(editor.nodeViews.subscribe, () => editor.nodeViews.viewsWithComponents);
  return views.map((view) => createPortal(<NodeViewControls editor={editor} view={view} />, view.componentHost!, keyOf(view)));
}

const NodeViewControls = memo(function NodeViewControls({ editor, view }: { editor: Editor; view: ElementNodeView }) {
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  // The view is mutated in place, so `memo` sees equal props, and a new context only shows through
  // this callback.
  useLayoutEffect(() => {
    view.onChange = rerender;
    return () => void (view.onChange = () => {});
  }, [view]);

  const { context, isSelected } = view;
  const props = { ...context, isSelected, isEditable: true, changes: changesOf(editor.view, context.block.id) };
  return (
    <>
      {view.kind.Component && <view.kind.Component {...props} />}
      {view.EditingControls && <view.EditingControls {...props} />}
    </>
  );
});
