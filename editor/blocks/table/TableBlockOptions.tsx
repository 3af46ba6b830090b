/*
 * Renders what belongs to a table's menus: the button beside the block with the open menu of a
 * column or row, and the two header entries of the block's options. Both components read from the
 * editor state and keep none of their own. A click on a header entry only calls its toggle, and
 * the check mark then follows from the changed props.
 */
import { CheckmarkRegular, TableFreezeColumnRegular, TableFreezeRowRegular } from "@fluentui/react-icons";
import Divider from "@mui/material/Divider";
import MenuItem from "@mui/material/MenuItem";
import { findBlock } from "../../core/blocks.ts";
import { useEditor, useEditorValue } from "../../core/useEditor.ts";
import { BlockOptions } from "../../tools/BlockOptions.tsx";
import type { OptionsProps } from "../editing.ts";
import type { ElementComponentProps } from "../kind.ts";
import { toggleHeaderColumn, toggleHeaderRow } from "./cellProps.ts";
import { openMenuOf } from "./openMenu.ts";
import { TableMenu } from "./TableMenu.tsx";

/** Button of the table's menu, and the open menu of a column or row. */
export function TableBlockOptions({ block }: ElementComponentProps) {
  const editor = useEditor();
  // Falsy without an open menu for this block, which unmounts `TableMenu`; its cleanup then gives
  // the focus back to the editor.
  const menu = useEditorValue(editor, (state) => openMenuOf(state, block.id)?.menu);
  return (
    <>
      <BlockOptions
        blockId={block.id}
        className="mt-2 -mr-6 ml-0.5 size-5! flex-none rounded-sm! opacity-0 group-hover/table:opacity-100 focus-visible:opacity-100 max-sm:relative max-sm:-ml-2 max-sm:before:absolute max-sm:before:-inset-2.5 pointer-coarse:pointer-events-none pointer-coarse:in-data-current:pointer-events-auto pointer-coarse:in-data-current:opacity-100"
      />
      {menu && <TableMenu editor={editor} blockId={block.id} menu={menu} />}
    </>
  );
}

/**
 * `flag` must be the name of the property that `toggle` writes, because the check mark is read
 * from it.
 */
const headers = [
  { label: "Header row", icon: TableFreezeRowRegular, flag: "headerRow", toggle: toggleHeaderRow },
  { label: "Header column", icon: TableFreezeColumnRegular, flag: "headerColumn", toggle: toggleHeaderColumn },
];

/** Menu entries for header row and column. They keep the menu open, because both are often changed together. */
export function HeaderOptions({ block }: OptionsProps) {
  const editor = useEditor();
  // The block may already be gone from the document, in which case both entries show as unchecked.
  const props = useEditorValue(editor, (state) => findBlock(state.doc, block.id)?.node.attrs.props);
  return [
    <Divider key="line" />,
    ...headers.map(({ label, icon: Icon, flag, toggle }) => (
      <MenuItem
        key={flag}
        role="menuitemcheckbox"
        aria-checked={props?.[flag] === true}
        onClick={() => toggle(editor, block.id)}
        className="gap-2.5!"
      >
        <Icon fontSize={20} className="text-muted" />
        <span className="grow">{label}</span>
        {props?.[flag] === true && <CheckmarkRegular fontSize={16} className="text-accent-ink" />}
      </MenuItem>
    )),
  ];
}
