import MenuItem from "@mui/material/MenuItem";
import MenuList from "@mui/material/MenuList";
import Popper from "@mui/material/Popper";
import { useEffect, useRef, useState, type KeyboardEvent, type PointerEvent, type ReactNode, type SyntheticEvent } from "react";
import { layers } from "../theme/layers.ts";
import { entryClasses } from "./menuItems.ts";
import { useIsMenuOpen } from "./MenuSurface.tsx";
import type { ActionsMenuItem } from "./types.ts";

type NestedMenuProps = { item: Omit<ActionsMenuItem, "submenu">; head: ReactNode; children: ReactNode };

const stopPropagation = (event: SyntheticEvent) => event.stopPropagation();
const isInMenu = (target: EventTarget | null) => target instanceof Element && !!target.closest("[role=menu]");

/** In milliseconds. The pointer may cross other entries on its way to the submenu. */
const closingDelay = 200;

/** Entry whose submenu opens on hover or with the arrow keys. */
export function NestedMenu({ item, head, children }: NestedMenuProps) {
  const { isDisabled, preventClosing } = item;
  const entry = useRef<HTMLLIElement>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [openedBy, setOpenedBy] = useState<"hover" | "press">();
  const isMenuOpen = useIsMenuOpen();
  if (openedBy && !isMenuOpen) setOpenedBy(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function openByPointer() {
    clearTimeout(timer.current);
    setOpenedBy((current) => current ?? "hover");
  }
  function closeLater() {
    timer.current = setTimeout(() => setOpenedBy(undefined), closingDelay);
  }
  function leaveSubmenu({ relatedTarget }: PointerEvent) {
    // With `preventClosing`, the pointer can leave for a dialog that was opened from the submenu.
    const staysOpen = preventClosing && !isInMenu(relatedTarget);
    if (!staysOpen) closeLater();
  }

  function handleEntryKey(event: KeyboardEvent) {
    if (!["ArrowRight", "ArrowLeft", "Enter", " "].includes(event.key)) return;
    event.preventDefault();
    event.stopPropagation();
    setOpenedBy("press");
  }
  function handleSubmenuKey(event: KeyboardEvent<HTMLElement>) {
    event.stopPropagation();
    // Ignores keys in dialogs that were opened from the submenu, whose events React forwards too.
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
        onPointerEnter={openByPointer}
        onPointerLeave={closeLater}
        onClick={() => setOpenedBy("press")}
        onKeyDown={handleEntryKey}
        className={`${entryClasses(item)} ${openedBy ? "bg-menu-hover text-ink" : ""}`}
      >
        {head}
      </MenuItem>
      <Popper
        open={!!openedBy}
        anchorEl={() => entry.current!}
        placement="left"
        modifiers={[
          // Centres the submenu on the lower edge of its entry.
          { name: "offset", options: { offset: [16, 8] } },
          // Without space beside the menu, the submenu covers it.
          { name: "preventOverflow", options: { altAxis: true, padding: 8 } },
        ]}
        style={{ zIndex: layers.dialog }}
        onPointerEnter={openByPointer}
        onPointerLeave={leaveSubmenu}
        onClick={preventClosing ? stopPropagation : undefined}
        onKeyDown={handleSubmenuKey}
      >
        <MenuList autoFocusItem={openedBy === "press"} className="min-w-48 rounded-lg border border-line-raised bg-raised p-1 shadow-float">
          {children}
        </MenuList>
      </Popper>
    </>
  );
}
