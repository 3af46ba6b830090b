/*
 * Shows a list of options in a Material UI menu that is open exactly while it has an anchor, so
 * the owner closes it by clearing `anchorEl`. A click only reports the option's id through
 * `onSelect`; the menu neither stores the selection nor closes itself.
 */
import Menu, { type MenuProps } from "@mui/material/Menu";
import MenuItem from "@mui/material/MenuItem";
import type { ReactNode } from "react";

export type MenuOption = { id: string | number; text: ReactNode; end?: ReactNode };

type OptionMenuProps = Pick<MenuProps, "anchorEl" | "onClose" | "anchorOrigin" | "transformOrigin"> & {
  options: MenuOption[];
  /**
   * Compared strictly with the option ids, so the number 1 does not select an option whose id is
   * "1".
   */
  selected?: MenuOption["id"];
  /** Id of the list, for controls with a listbox instead of a menu. */
  listId?: string;
  onSelect: (id: MenuOption["id"]) => void;
};

/** Menu for selecting one of several values. */
export const OptionMenu = ({ options, selected, listId, onSelect, ...menu }: OptionMenuProps) => (
  <Menu
    {...menu}
    open={!!menu.anchorEl}
    slotProps={{ paper: { className: "mt-1 min-w-0" }, list: listId ? { id: listId, role: "listbox" } : undefined }}
  >
    {options.map(({ id, text, end }) => (
      <MenuItem
        key={id}
        role={listId ? "option" : undefined}
        aria-selected={listId ? id === selected : undefined}
        selected={id === selected}
        onClick={() => onSelect(id)}
      >
        <span className="flex-1">{text}</span>
        {end}
      </MenuItem>
    ))}
  </Menu>
);
