/*
 * Shows options as a menu of radio items, with the current one checked. The parent controls it
 * through `anchor`: the menu is open while an element is given, and `onClose` is expected to clear
 * it.
 */
import Menu from "@mui/material/Menu";
import MenuItem from "@mui/material/MenuItem";
import type { ToolOption } from "./ToolMenu.tsx";

type ToolChoicesProps = { options: ToolOption[]; anchor?: HTMLElement; onClose: () => void };

export const ToolChoices = ({ options, anchor, onClose }: ToolChoicesProps) => (
  <Menu open={!!anchor} anchorEl={anchor} onClose={onClose} onClick={onClose}>
    {options.map(({ id, label, isCurrent, onChoose }) => (
      <MenuItem
        key={id}
        role="menuitemradio"
        aria-checked={isCurrent}
        selected={isCurrent}
        className="gap-2.5"
        onClick={() => {
          onClose();
          onChoose();
        }}
      >
        {label}
      </MenuItem>
    ))}
  </Menu>
);
