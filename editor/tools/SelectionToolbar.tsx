import { useEffect, useLayoutEffect, useRef, useState, type ComponentProps } from "react";
import { flushSync } from "react-dom";
import { blockAt } from "../core/blocks.ts";
import { selectedBlocks } from "../core/BlockSelection.ts";
import type { Editor } from "../core/Editor.ts";
import { blockOf } from "../core/schema.ts";
import { useEditorValue } from "../core/useEditor.ts";
import { Floating } from "./Floating.tsx";
import { blockPosition, textPosition } from "./positions.ts";
import { ToolbarTools } from "./ToolbarTools.tsx";

type Anchor = ComponentProps<typeof Floating>["anchorEl"];
type ToolbarChange = { show: Anchor } | "hide" | "unchanged";

/** Time in milliseconds without a change of the selection before the toolbar appears. */
const selectionDelay = 200;

/** Returns whether and where to show the toolbar for selected text. */
function toolbarForText({ view }: Editor): ToolbarChange {
  const selection = getSelection();
  if (!selection?.rangeCount || selection.isCollapsed) return "hide";
  const { $anchor, $head } = view.state.selection;
  // The toolbar also stays closed for equal offsets in two lines, for example from the start of one to the start of the next.
  const hasEqualOffsets = $anchor.parentOffset === $head.parentOffset;
  if (hasEqualOffsets) return "hide";
  const { commonAncestorContainer: ancestor } = selection.getRangeAt(0);
  const element = ancestor instanceof Element ? ancestor : ancestor.parentElement;
  if (!element || !view.dom.contains(element) || element.closest("[data-custom-editor]")) return "hide";
  return selection.toString().trim() ? { show: textPosition(view) } : "unchanged";
}

/** Returns whether and where to show the toolbar for selected blocks: where the user's drag or the keyboard selection ended. */
function toolbarForBlocks(editor: Editor, source: unknown): ToolbarChange {
  const { view } = editor;
  const selected = selectedBlocks(view.state);
  if (!selected || (source !== "mousemove" && source !== "keyboard")) return "hide";
  return { show: blockPosition(view, blockOf(blockAt(view.state.doc, selected.head).node).id!) };
}

/** Toolbar next to the selection. */
export function SelectionToolbar({ editor }: { editor: Editor }) {
  const state = useEditorValue(editor, (state) => state);
  const [anchor, setAnchor] = useState<Anchor>(null);
  const [isPinned, setPinned] = useState(false);
  const bar = useRef<HTMLDivElement>(null);
  const hasBlocks = !!selectedBlocks(state);

  // Hides the toolbar in the same frame. On a busy device, a change by a normal effect would wait, and close a link form opened meanwhile.
  useLayoutEffect(() => {
    function update(change: ToolbarChange) {
      const isInUse = isPinned || !!bar.current?.contains(document.activeElement);
      if (isInUse || change === "unchanged") return;
      setAnchor(change === "hide" ? null : change.show);
    }
    if (hasBlocks) return update(toolbarForBlocks(editor, editor.selectedBy));
    if (state.selection.empty) return update("hide");

    let timer: ReturnType<typeof setTimeout>;
    const updateLater = () => {
      clearTimeout(timer);
      timer = setTimeout(() => flushSync(() => update(toolbarForText(editor))), selectionDelay);
    };
    updateLater();
    document.addEventListener("selectionchange", updateLater);
    return () => {
      clearTimeout(timer);
      document.removeEventListener("selectionchange", updateLater);
    };
  }, [editor, state, isPinned, hasBlocks]);

  useEffect(() => {
    const focusToolbar = (event: KeyboardEvent) => {
      if (event.altKey && event.key === "F10") bar.current?.querySelector("button")?.focus();
    };
    editor.view.dom.addEventListener("keydown", focusToolbar);
    return () => editor.view.dom.removeEventListener("keydown", focusToolbar);
  }, [editor]);

  return (
    anchor && (
      <Floating anchorEl={anchor} placement="top">
        <ToolbarTools ref={bar} editor={editor} state={state} isPinned={isPinned} onPin={setPinned} />
      </Floating>
    )
  );
}
