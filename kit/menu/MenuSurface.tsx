import Menu from "@mui/material/Menu";
import MenuList from "@mui/material/MenuList";
import SwipeableDrawer from "@mui/material/SwipeableDrawer";
import { createContext, use, useState, useSyncExternalStore, type ReactNode, type RefObject, type SyntheticEvent } from "react";
import { getDeviceType } from "#core/device/device.ts";
import { useBackCloses } from "../page/useBackCloses.ts";
import { layers } from "../theme/layers.ts";

function subscribe(onChange: () => void) {
  addEventListener("resize", onChange);
  return () => removeEventListener("resize", onChange);
}
/** A phone, or a browser that started to act as one. */
export const useIsPhone = () => useSyncExternalStore(subscribe, () => getDeviceType() === "mobile");

const MenuOpenContext = createContext(false);
/** Submenus lie outside the menu and have to close with it. */
export const useIsMenuOpen = () => use(MenuOpenContext);

// what is pressed in a menu must not reach the row in which its button stands
const stop = (event: SyntheticEvent) => event.stopPropagation();

type MenuSurfaceProps = {
  open: boolean;
  /** The button that opens it. */
  anchor: RefObject<HTMLElement | null>;
  label: string;
  onClose: () => void;
  children: ReactNode;
};

/** Where the entries of a menu lie: at its button, on a phone in a sheet from below. */
export function MenuSurface(props: MenuSurfaceProps) {
  const Surface = useIsPhone() ? Sheet : Popup;
  return (
    <MenuOpenContext value={props.open}>
      <Surface {...props} />
    </MenuOpenContext>
  );
}

const entriesOfSheet =
  "[&_.MuiMenuItem-root]:h-11 [&_.MuiMenuItem-root]:min-h-0 [&_.MuiMenuItem-root]:gap-3.5 [&_.MuiMenuItem-root]:px-3 [&_.MuiMenuItem-root]:text-base [&_hr]:mx-3";

function Sheet({ open, label, onClose, children }: MenuSurfaceProps) {
  useBackCloses(open, onClose);
  return (
    <SwipeableDrawer
      anchor="bottom"
      open={open}
      onOpen={() => {}}
      onClose={onClose}
      onClick={stop}
      disableSwipeToOpen
      sx={{ zIndex: layers.dialog }}
      slotProps={{
        paper: { "aria-label": label, className: "max-h-[calc(100dvh-56px)] rounded-t-2xl bg-raised px-2 pb-4 shadow-float" },
      }}
    >
      <div aria-hidden className="mx-auto my-2 h-1 w-9 flex-none rounded-full bg-edge" />
      <MenuList autoFocusItem={open} className={`py-0 ${entriesOfSheet}`}>
        {children}
      </MenuList>
    </SwipeableDrawer>
  );
}

const places = {
  beside: { anchor: { vertical: "top", horizontal: "left" }, menu: { vertical: "top", horizontal: "right" }, gap: "-ml-1.5" },
  below: { anchor: { vertical: "bottom", horizontal: "right" }, menu: { vertical: "top", horizontal: "right" }, gap: "mt-1" },
} as const;

function Popup({ open, anchor, onClose, children }: MenuSurfaceProps) {
  // in a list the menu leaves the buttons of the other rows free
  const [{ anchor: anchorOrigin, menu, gap }] = useState(() => places[anchor.current?.closest("tr, li") ? "beside" : "below"]);
  return (
    <Menu
      open={open}
      anchorEl={() => anchor.current!}
      onClose={onClose}
      onClick={stop}
      // the submenus and the dialogs of pickers lie outside
      disableEnforceFocus
      anchorOrigin={anchorOrigin}
      transformOrigin={menu}
      slotProps={{ paper: { className: gap } }}
    >
      {children}
    </Menu>
  );
}
