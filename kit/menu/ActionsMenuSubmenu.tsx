/*
 * Renders an entry that reveals further entries, in one of two forms chosen by the device. Both
 * forms receive the same head, with icon and text, and the inner entries already rendered as
 * children. Each form keeps its own open state, so nothing outside has to track which submenu is
 * open.
 */
import { ChevronDown16Regular, ChevronRight16Regular, ChevronUp16Regular } from "@fluentui/react-icons";
import Collapse from "@mui/material/Collapse";
import MenuItem from "@mui/material/MenuItem";
import { useState, type ReactNode } from "react";
import { entryClasses, iconOf, textOf } from "./menuItems.ts";
import { useIsPhone } from "./MenuSurface.tsx";
import { NestedMenu } from "./NestedMenu.tsx";
import type { ActionsMenuItem } from "./types.ts";

type ActionsMenuSubmenuProps = {
  item: Omit<ActionsMenuItem, "submenu">;
  id?: string;
  /** Closes the menu. */
  togglePopover: () => void;
  /** Rendered entries. */
  children: ReactNode;
};

/** Entry with a submenu: expands in place on phones, otherwise opens next to the menu. */
export function ActionsMenuSubmenu({ item, id, togglePopover, children }: ActionsMenuSubmenuProps) {
  const isPhone = useIsPhone();
  // The two are different component types, so a switch between phone and desktop, as in device
  // emulation, remounts the submenu and closes it.
  const Submenu = isPhone ? CollapsibleSubmenu : NestedMenu;
  // Only the arrow for the desktop is added here; the collapsible form adds its own, which depends
  // on its open state.
  const head = (
    <>
      {iconOf(item, id)}
      <span className="min-w-0 flex-1">{textOf(item, id, togglePopover)}</span>
      {!isPhone && <ChevronRight16Regular />}
    </>
  );
  return (
    <Submenu item={item} head={head}>
      {children}
    </Submenu>
  );
}

type CollapsibleSubmenuProps = { item: ActionsMenuSubmenuProps["item"]; head: ReactNode; children: ReactNode };

/**
 * A click only toggles the list and leaves the menu open. The inner entries are unmounted while
 * collapsed, so keyboard navigation cannot reach them.
 */
function CollapsibleSubmenu({ item, head, children }: CollapsibleSubmenuProps) {
  const [isOpen, setOpen] = useState(false);
  const Arrow = isOpen ? ChevronUp16Regular : ChevronDown16Regular;
  return (
    <>
      <MenuItem
        disabled={item.isDisabled}
        inert={item.isDisabled}
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
        // Bold like a default command, as the heading of the entries below it.
        className={entryClasses({ color: item.color, isDefault: true })}
      >
        {head}
        <Arrow />
      </MenuItem>
      <Collapse in={isOpen} timeout="auto" unmountOnExit component="li" role="presentation">
        <ul role="presentation" className="ml-[33px] border-l border-line-raised pl-1">
          {children}
        </ul>
      </Collapse>
    </>
  );
}
