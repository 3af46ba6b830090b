/*
 * Shows a list of values at an anchor element and reports the id of the clicked one. It holds no
 * state: it is open as long as `anchorEl` is set, so the parent must clear the anchor in
 * `onChoose` and `onClose` to close it.
 */
import Menu, { type MenuProps } from "@mui/material/Menu";
import MenuItem from "@mui/material/MenuItem";
import type { ReactNode } from "react";

export type Choice = { id: string | number; text: ReactNode; end?: ReactNode };

type ChoiceMenuProps = Pick<MenuProps, "anchorEl" | "onClose" | "anchorOrigin" | "transformOrigin"> & {
  choices: Choice[];
  /**
   * Compared strictly, so the number 1 does not match the string "1". Without a match, no entry is
   * highlighted.
   */
  chosen?: Choice["id"];
  /** Id of the list, for controls with a listbox instead of a menu. */
  listId?: string;
  onChoose: (id: Choice["id"]) => void;
};

/** Menu for selecting one of several values. */
export const ChoiceMenu = ({ choices, chosen, listId, onChoose, ...menu }: ChoiceMenuProps) => (
  <Menu
    {...menu}
    open={!!menu.anchorEl}
    slotProps={{ paper: { className: "mt-1 min-w-0" }, list: listId ? { id: listId, role: "listbox" } : undefined }}
  >
    {choices.map(({ id, text, end }) => (
      <MenuItem
        key={id}
        role={listId ? "option" : undefined}
        aria-selected={listId ? id === chosen : undefined}
        selected={id === chosen}
        onClick={() => onChoose(id)}
      >
        <span className="flex-1">{text}</span>
        {end}
      </MenuItem>
    ))}
  </Menu>
);
