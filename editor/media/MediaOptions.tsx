/*
 * Adds the alignment to the options menu of a media block, below a divider. The current value is
 * read from the editor's document and not kept here, so a click only has to write the next value,
 * and the icon follows from the changed document.
 */
import { AlignCenterHorizontalRegular, AlignLeftRegular, AlignRightRegular } from "@fluentui/react-icons";
import Divider from "@mui/material/Divider";
import MenuItem, { type MenuItemProps } from "@mui/material/MenuItem";
import { aligns, type Align } from "#common/document/types.ts";
import type { OptionsProps } from "../blocks/editing.ts";
import { findBlock, setMeta } from "../core/blocks.ts";
import { blockOf } from "../core/schema.ts";
import { useEditor, useEditorValue } from "../core/useEditor.ts";
import { alignOf } from "./writing.ts";

const icons = { left: AlignLeftRegular, center: AlignCenterHorizontalRegular, right: AlignRightRegular };

/** Cycles the alignment. The menu stays open for further changes. */
export function AlignItem({ blockId, ...item }: MenuItemProps & { blockId: string }) {
  const editor = useEditor();
  // If the block is no longer in the document, alignOf gets an empty object instead of failing.
  const align = useEditorValue(editor, ({ doc }): Align => {
    const found = findBlock(doc, blockId);
    return alignOf(found ? blockOf(found.node).meta : {});
  });
  const Icon = icons[align] ?? AlignCenterHorizontalRegular;
  // After the last value, the remainder is 0, so the cycle starts again. A value missing from the
  // list has index -1 and also continues with the first one.
  const next = aligns[(aligns.indexOf(align) + 1) % aligns.length];
  return (
    <MenuItem {...item} onClick={() => setMeta(editor.view, blockId, { align: next })} className="gap-2.5!">
      <Icon fontSize={20} className="text-muted" />
      Alignment
    </MenuItem>
  );
}

export const MediaOptions = ({ block }: OptionsProps) => (
  <>
    <Divider />
    <AlignItem blockId={block.id} />
  </>
);
