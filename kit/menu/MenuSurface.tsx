import Menu from "@mui/material/Menu";
import MenuList from "@mui/material/MenuList";
import SwipeableDrawer from "@mui/material/SwipeableDrawer";
import { createContext, use, useState, useSyncExternalStore, type ReactNode, type RefObject, type SyntheticEvent } from "react";
import { getDeviceType } from "#core/device/device.ts";
import { useCloseOnBack } from "../page/useCloseOnBack.ts";
import { layers } from "../theme/layers.ts";

function subscribe(onChange: () => void) {
  addEventListener("resize", onChange);
  return () => removeEventListener("resize", onChange);
}
/** Returns whether the device is a phone, including emulated ones. */
export const useIsPhone = () => useSyncExternalStore(subscribe, () => getDeviceType() === "mobile");

const MenuOpenContext = createContext(false);
/** Returns whether the surrounding menu is open. Submenus need it to close with the menu, because they are rendered in portals. */
export const useIsMenuOpen = () => use(MenuOpenContext);

// Prevents activating the row that contains the menu's button.
const stopPropagation = (event: SyntheticEvent) => event.stopPropagation();

type MenuSurfaceProps = {
  open: boolean;
  /** Button that opens the menu. */
  anchor: RefObject<HTMLElement | null>;
  label: string;
  onClose: () => void;
  children: ReactNode;
};

/** Popover at the button; a bottom sheet on phones. */
export function MenuSurface(props: MenuSurfaceProps) {
  const Surface = useIsPhone() ? Sheet : Popup;
  return (
    <MenuOpenContext value={props.open}>
      <Surface {...props} />
    </MenuOpenContext>
  );
}

const sheetEntryStyles =
  "[&_.MuiMenuItem-root]:h-11 [&_.MuiMenuItem-root]:min-h-0 [&_.MuiMenuItem-root]:gap-3.5 [&_.MuiMenuItem-root]:px-3 [&_.MuiMenuItem-root]:text-base [&_hr]:mx-3";

function Sheet({ open, label, onClose, children }: MenuSurfaceProps) {
  useCloseOnBack(open, onClose);
  return (
    <SwipeableDrawer
      anchor="bottom"
      open={open}
      onOpen={() => {}}
      onClose={onClose}
      onClick={stopPropagation}
      disableSwipeToOpen
      sx={{ zIndex: layers.dialog }}
      slotProps={{
        paper: { "aria-label": label, className: "max-h-[calc(100dvh-56px)] rounded-t-2xl bg-raised px-2 pb-4 shadow-float" },
      }}
    >
      <div aria-hidden className="mx-auto my-2 h-1 w-9 flex-none rounded-full bg-edge" />
      <MenuList autoFocusItem={open} className={`py-0 ${sheetEntryStyles}`}>
        {children}
      </MenuList>
    </SwipeableDrawer>
  );
}

const placements = {
  left: { anchor: { vertical: "top", horizontal: "left" }, menu: { vertical: "top", horizontal: "right" }, gap: "-ml-1.5" },
  below: { anchor: { vertical: "bottom", horizontal: "right" }, menu: { vertical: "top", horizontal: "right" }, gap: "mt-1" },
} as const;

function Popup({ open, anchor, onClose, children }: MenuSurfaceProps) {
  // In lists, the menu opens to the left of its button, so that it does not cover the buttons of the rows below.
  const [{ anchor: anchorOrigin, menu, gap }] = useState(() => placements[anchor.current?.closest("tr, li") ? "left" : "below"]);
  return (
    <Menu
      open={open}
      anchorEl={() => anchor.current!}
      onClose={onClose}
      onClick={stopPropagation}
      // Submenus and dialogs of pickers are rendered outside the menu.
      disableEnforceFocus
      anchorOrigin={anchorOrigin}
      transformOrigin={menu}
      slotProps={{ paper: { className: gap } }}
    >
      {children}
    </Menu>
  );
}
