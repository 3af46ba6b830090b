import MenuItem from "@mui/material/MenuItem";
import MenuList from "@mui/material/MenuList";
import Popper from "@mui/material/Popper";
import { useRef, useState, type KeyboardEvent, type ReactNode, type SyntheticEvent } from "react";
import { layers } from "../theme/layers.ts";
import { entryClasses } from "./menuItems.ts";
import type { ActionsMenuItem } from "./types.ts";

type NestedMenuProps = { item: ActionsMenuItem; head: ReactNode; children: ReactNode };

const stop = (event: SyntheticEvent) => event.stopPropagation();

/** An entry whose menu opens beside it, under the pointer or by keyboard: either arrow leads in, either leads back. */
export function NestedMenu({ item, head, children }: NestedMenuProps) {
  const entry = useRef<HTMLLIElement>(null);
  const [open, setOpen] = useState<"pointer" | "keyboard">();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  function hold() {
    clearTimeout(timer.current);
    setOpen((held) => held ?? "pointer");
  }
  // the way from the entry to its menu may lead over a corner of another
  const leave = () => void (timer.current = setTimeout(setOpen, 200, undefined));

  function enter(event: KeyboardEvent) {
    if (!["ArrowRight", "ArrowLeft", "Enter", " "].includes(event.key)) return;
    event.preventDefault();
    event.stopPropagation();
    setOpen("keyboard");
  }
  function goBack(event: KeyboardEvent) {
    event.stopPropagation();
    if (!["ArrowRight", "ArrowLeft", "Escape"].includes(event.key)) return;
    event.preventDefault();
    setOpen(undefined);
    entry.current?.focus();
  }

  return (
    <>
      <MenuItem
        ref={entry}
        disabled={item.isDisabled}
        inert={item.isDisabled}
        aria-haspopup="menu"
        aria-expanded={!!open}
        onPointerEnter={hold}
        onPointerLeave={leave}
        onClick={() => setOpen("keyboard")}
        onKeyDown={enter}
        className={`${entryClasses(item)} ${open ? "bg-menu-hover" : ""}`}
      >
        {head}
      </MenuItem>
      <Popper
        open={!!open}
        anchorEl={() => entry.current!}
        placement="left"
        modifiers={[{ name: "offset", options: { offset: [16, 8] } }]}
        style={{ zIndex: layers.dialog }}
        onPointerEnter={hold}
        onPointerLeave={item.preventClosing ? stop : leave}
        onClick={item.preventClosing ? stop : undefined}
        onKeyDown={goBack}
      >
        <MenuList autoFocusItem={open === "keyboard"} className="min-w-48 rounded-lg border border-line-raised bg-raised p-1 shadow-float">
          {children}
        </MenuList>
      </Popper>
    </>
  );
}
