/*
 * Renders the menu entry that deletes a block.
 */
import { DeleteRegular } from "@fluentui/react-icons";
import MenuItem, { type MenuItemProps } from "@mui/material/MenuItem";
import type { Block } from "#common/document/types.ts";

export type DeleteItemProps = MenuItemProps & {
  block: Block;
  /** Deletes the block and closes the menu. */
  onDelete: () => void;
};

/**
 * Takes `block` out so that it does not reach `MenuItem`. `onClick` and `className` follow the
 * spread and therefore win over passed ones.
 */
export const DeleteItem = ({ block: _, onDelete, ...item }: DeleteItemProps) => (
  <MenuItem {...item} onClick={onDelete} className="gap-2.5! text-error!">
    <DeleteRegular fontSize={20} />
    Delete
  </MenuItem>
);
