/*
 * Draws the options of `ToolMenu` as radio items, open for as long as there is an anchor.
 */
import Menu from "@mui/material/Menu";
import MenuItem from "@mui/material/MenuItem";
import type { ToolOption } from "./ToolMenu.tsx";

type ToolOptionsMenuProps = { options: ToolOption[]; anchor?: HTMLElement; onClose: () => void };

export const ToolOptionsMenu = ({ options, anchor, onClose }: ToolOptionsMenuProps) => (
  <Menu open={!!anchor} anchorEl={anchor} onClose={onClose} onClick={onClose}>
    {options.map(({ id, label, isCurrent, onSelect }) => (
      <MenuItem
        key={id}
        role="menuitemradio"
        aria-checked={isCurrent}
        selected={isCurrent}
        className="gap-2.5"
        onClick={() => {
          // The click also bubbles to the `onClick` of the menu, so `onClose` runs twice and must
          // tolerate that.
          onClose();
          onSelect();
        }}
      >
        {label}
      </MenuItem>
    ))}
  </Menu>
);
