import Menu from "@mui/material/Menu";
import MenuList from "@mui/material/MenuList";
import SwipeableDrawer from "@mui/material/SwipeableDrawer";
import { useSyncExternalStore, type ReactNode, type RefObject, type SyntheticEvent } from "react";
import { getDeviceType } from "#core/device/device.ts";
import { layers } from "../theme/layers.ts";

function subscribe(onChange: () => void) {
  addEventListener("resize", onChange);
  return () => removeEventListener("resize", onChange);
}
/** A phone, or a browser that started to act as one. */
export const useIsPhone = () => useSyncExternalStore(subscribe, () => getDeviceType() === "mobile");

const stop = (event: SyntheticEvent) => event.stopPropagation();

type MenuSurfaceProps = { open: boolean; anchor: RefObject<HTMLElement | null>; onClose: () => void; children: ReactNode };

/** Where the entries of a menu lie: beside its button, on a phone in a sheet from below. */
export function MenuSurface({ open, anchor, onClose, children }: MenuSurfaceProps) {
  // what is pressed in here must not reach the row in which the button stands
  if (useIsPhone())
    return (
      <SwipeableDrawer
        anchor="bottom"
        open={open}
        onOpen={() => {}}
        onClose={onClose}
        onClick={stop}
        disableSwipeToOpen
        sx={{ zIndex: layers.dialog }}
        slotProps={{ paper: { className: "max-h-[calc(100dvh-56px)] rounded-t-2xl bg-raised px-2 pb-4 shadow-float" } }}
      >
        <div aria-hidden className="mx-auto my-2 h-1 w-9 flex-none rounded-full bg-edge" />
        <MenuList autoFocusItem={open} className="py-0">
          {children}
        </MenuList>
      </SwipeableDrawer>
    );
  return (
    <Menu
      keepMounted
      open={open}
      anchorEl={() => anchor.current!}
      onClose={onClose}
      onClick={stop}
      // the submenus and the dialogs of pickers lie outside
      disableEnforceFocus
      anchorOrigin={{ vertical: "bottom", horizontal: "right" }}
      transformOrigin={{ vertical: "top", horizontal: "right" }}
      slotProps={{ list: { dense: true } }}
    >
      {children}
    </Menu>
  );
}
