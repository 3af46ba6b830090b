/*
 * Renders a button that stores itself as the menu's anchor, so that one state value both opens the
 * menu and places it. A click first hands the block to `ensureSelected`, and closing resets the
 * anchor to null, which unmounts the menu.
 */
import { MoreHorizontalRegular } from "@fluentui/react-icons";
import { useState, type MouseEvent } from "react";
import { ensureSelected } from "../core/blocks.ts";
import { useEditor } from "../core/useEditor.ts";
import { BlockMenu } from "./BlockMenu.tsx";

/** Button on a media block or table that opens the block's menu. */
export function BlockOptions({ blockId, className = "" }: { blockId: string; className?: string }) {
  const editor = useEditor();
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);

  function open({ currentTarget }: MouseEvent<HTMLElement>) {
    ensureSelected(editor.view, blockId);
    // `currentTarget` is the button even if the click lands on the icon inside it.
    setAnchor(currentTarget);
  }
  return (
    <>
      <button
        type="button"
        aria-label="Options"
        aria-haspopup="menu"
        aria-expanded={!!anchor}
        onClick={open}
        className={`grid size-7 place-items-center rounded-md border border-line-raised bg-raised text-muted hover:text-ink max-sm:size-10 ${anchor ? "opacity-100!" : ""} ${className}`}
      >
        <MoreHorizontalRegular fontSize={16} />
      </button>
      {anchor && <BlockMenu editor={editor} blockId={blockId} anchor={anchor} onClose={() => setAnchor(null)} />}
    </>
  );
}
