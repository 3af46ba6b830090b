import { LinkRegular } from "@fluentui/react-icons";
import Menu from "@mui/material/Menu";
import MenuItem from "@mui/material/MenuItem";
import type { ReactNode, SyntheticEvent } from "react";
import { flushSync } from "react-dom";
import { useLocation } from "react-router";
import { useClientUrl } from "#core/session/useClientUrl.ts";
import { useCopyText } from "#kit/feedback/useCopyText.ts";
import { deleteBlock, findBlock } from "../core/blocks.ts";
import { blockFrom } from "../core/codec.ts";
import type { Editor } from "../core/Editor.ts";
import { DeleteItem } from "./DeleteItem.tsx";

type BlockMenuProps = {
  editor: Editor;
  blockId: string;
  anchor: HTMLElement | null;
  onClose: () => void;
  /** Further entries, depending on how the menu was opened. */
  children?: ReactNode;
};

/**
 * Closes a menu before a command changes the document. An open menu keeps the focus, so that the browser would lose the selection that the
 * command sets.
 */
export const closeFirst = (close: () => void) => flushSync(close);

/** Stops events of the portal, which React would forward to the editor and the surrounding form. */
const stop = (event: SyntheticEvent) => event.stopPropagation();

/** Menu of a block. Finds the block by id, because its position can change. */
export function BlockMenu({ editor, blockId, anchor, onClose, children }: BlockMenuProps) {
  const copy = useCopyText();
  const clientUrl = useClientUrl();
  const { pathname } = useLocation();
  const found = findBlock(editor.view.state.doc, blockId);
  const block = found && blockFrom(found.node);
  if (!block) return null;
  const { Options, Delete = DeleteItem } = editor.editing[block.type] ?? {};

  function remove() {
    closeFirst(onClose);
    deleteBlock(editor.view, blockId);
    editor.view.focus();
  }
  function copyLink() {
    onClose();
    // Links to the article instead of its form, which readers cannot open.
    void copy(`${clientUrl}${pathname.replace(/\/edit\/?$/, "")}#${blockId}`);
  }
  return (
    <Menu
      open={!!anchor}
      anchorEl={anchor}
      onClose={onClose}
      onClick={stop}
      onKeyDown={stop}
      onMouseDown={stop}
      transitionDuration={100}
      slotProps={{ paper: { className: "mt-2.5" } }}
    >
      <Delete block={block} onDelete={remove} />
      <MenuItem onClick={copyLink} className="gap-2.5!">
        <LinkRegular fontSize={20} className="text-muted" />
        Copy link to block
      </MenuItem>
      {children}
      {Options && <Options block={block} onClose={onClose} />}
    </Menu>
  );
}
