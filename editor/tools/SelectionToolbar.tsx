import { useEffect, useRef, useState, type ComponentProps } from "react";
import { blockAt } from "../core/blocks.ts";
import { selectedBlocks } from "../core/BlockSelection.ts";
import type { Editor } from "../core/Editor.ts";
import { blockOf } from "../core/schema.ts";
import { useEditorValue } from "../core/useEditor.ts";
import { Floating } from "./Floating.tsx";
import { blockPosition, textPosition } from "./places.ts";
import { ToolbarTools } from "./ToolbarTools.tsx";

type Anchor = ComponentProps<typeof Floating>["anchorEl"];
type Finding = { show: Anchor } | "hide" | "stay";

/** Returns the position and tools for selected text. */
function findText({ view }: Editor): Finding {
  const selection = getSelection();
  if (!selection?.rangeCount || selection.isCollapsed) return "hide";
  const { $anchor, $head } = view.state.selection;
  if ($anchor.parentOffset === $head.parentOffset) return "hide";
  const { commonAncestorContainer: ancestor } = selection.getRangeAt(0);
  const element = ancestor instanceof Element ? ancestor : ancestor.parentElement;
  if (!element || !view.dom.contains(element) || element.closest("[data-custom-editor]")) return "hide";
  return selection.toString().trim() ? { show: textPosition(view) } : "stay";
}

/** Returns the position and tools for selected blocks, if the user selected them by dragging. The toolbar appears where the drag ended. */
function findBlocks(editor: Editor, source: unknown): Finding {
  const { view } = editor;
  const chosen = selectedBlocks(view.state);
  if (!chosen || (source !== "mousemove" && source !== "keyboard")) return "hide";
  return { show: blockPosition(view, blockOf(blockAt(view.state.doc, chosen.head).node).id!) };
}

/** Toolbar next to the selection. */
export function SelectionToolbar({ editor }: { editor: Editor }) {
  const state = useEditorValue(editor, (state) => state);
  const [anchor, setAnchor] = useState<Anchor>(null);
  const [isHeld, setHeld] = useState(false);
  const bar = useRef<HTMLDivElement>(null);
  const hasBlocks = !!selectedBlocks(state);

  useEffect(() => {
    const follow = (finding: Finding) => finding !== "stay" && setAnchor(finding === "hide" ? null : finding.show);
    const isBusy = () => isHeld || !!bar.current?.contains(document.activeElement);
    if (hasBlocks) return void (isBusy() || follow(findBlocks(editor, editor.selectedBy)));
    if (state.selection.empty) return void (isBusy() || setAnchor(null));

    let timer: ReturnType<typeof setTimeout>;
    const waitForQuiet = () => {
      clearTimeout(timer);
      timer = setTimeout(() => isBusy() || follow(findText(editor)), 200);
    };
    waitForQuiet();
    document.addEventListener("selectionchange", waitForQuiet);
    return () => {
      clearTimeout(timer);
      document.removeEventListener("selectionchange", waitForQuiet);
    };
  }, [editor, state, isHeld, hasBlocks]);

  useEffect(() => {
    const enter = (event: KeyboardEvent) => {
      if (event.altKey && event.key === "F10") bar.current?.querySelector("button")?.focus();
    };
    editor.view.dom.addEventListener("keydown", enter);
    return () => editor.view.dom.removeEventListener("keydown", enter);
  }, [editor]);

  return (
    anchor && (
      <Floating anchorEl={anchor} placement="top">
        <ToolbarTools ref={bar} editor={editor} state={state} isHeld={isHeld} onHold={setHeld} />
      </Floating>
    )
  );
}
