import MenuItem from "@mui/material/MenuItem";
import MenuList from "@mui/material/MenuList";
import Popper from "@mui/material/Popper";
import { useEffect, useRef, useState, type KeyboardEvent, type PointerEvent, type ReactNode, type SyntheticEvent } from "react";
import { layers } from "../theme/layers.ts";
import { entryClasses } from "./menuItems.ts";
import { useIsMenuOpen } from "./MenuSurface.tsx";
import type { ActionsMenuItem } from "./types.ts";

type NestedMenuProps = { item: Omit<ActionsMenuItem, "submenu">; head: ReactNode; children: ReactNode };

const stop = (event: SyntheticEvent) => event.stopPropagation();
const isInMenu = (target: EventTarget | null) => target instanceof Element && !!target.closest("[role=menu]");

/** An entry whose menu opens beside it, under the pointer or by keyboard: either arrow leads in, either leads back. */
export function NestedMenu({ item, head, children }: NestedMenuProps) {
  const { isDisabled, preventClosing } = item;
  const entry = useRef<HTMLLIElement>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [openedBy, setOpenedBy] = useState<"pointer" | "keyboard">();
  const isMenuOpen = useIsMenuOpen();
  if (openedBy && !isMenuOpen) setOpenedBy(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function hold() {
    clearTimeout(timer.current);
    setOpenedBy((held) => held ?? "pointer");
  }
  // the way from the entry to its menu may lead over a corner of another
  const leave = () => void (timer.current = setTimeout(setOpenedBy, 200, undefined));
  // a dialog that was opened from the submenu needs it until it has its answer
  const leaveSubmenu = ({ relatedTarget }: PointerEvent) => (!preventClosing || isInMenu(relatedTarget)) && leave();

  function enter(event: KeyboardEvent) {
    if (!["ArrowRight", "ArrowLeft", "Enter", " "].includes(event.key)) return;
    event.preventDefault();
    event.stopPropagation();
    setOpenedBy("keyboard");
  }
  function goBack(event: KeyboardEvent<HTMLElement>) {
    event.stopPropagation();
    // keys in a dialog of the submenu arrive here too
    if (!event.currentTarget.contains(event.target as Node)) return;
    if (!["ArrowRight", "ArrowLeft", "Escape", "Tab"].includes(event.key)) return;
    event.preventDefault();
    setOpenedBy(undefined);
    entry.current?.focus();
  }

  return (
    <>
      <MenuItem
        ref={entry}
        disabled={isDisabled}
        inert={isDisabled}
        aria-haspopup="menu"
        aria-expanded={!!openedBy}
        onPointerEnter={hold}
        onPointerLeave={leave}
        onClick={() => setOpenedBy("keyboard")}
        onKeyDown={enter}
        className={`${entryClasses(item)} ${openedBy ? "bg-menu-hover text-ink" : ""}`}
      >
        {head}
      </MenuItem>
      <Popper
        open={!!openedBy}
        anchorEl={() => entry.current!}
        placement="left"
        modifiers={[
          // the middle of the submenu lies at the lower edge of its entry
          { name: "offset", options: { offset: [16, 8] } },
          // where there is no room beside the menu it covers that
          { name: "preventOverflow", options: { altAxis: true, padding: 8 } },
        ]}
        style={{ zIndex: layers.dialog }}
        onPointerEnter={hold}
        onPointerLeave={leaveSubmenu}
        onClick={preventClosing ? stop : undefined}
        onKeyDown={goBack}
      >
        <MenuList
          autoFocusItem={openedBy === "keyboard"}
          className="min-w-48 rounded-lg border border-line-raised bg-raised p-1 shadow-float"
        >
          {children}
        </MenuList>
      </Popper>
    </>
  );
}
