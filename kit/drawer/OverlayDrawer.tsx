import type { DrawerProps } from "@mui/material/Drawer";
import { Suspense } from "react";
import { lazyNamed } from "#core/lazy.ts";
import { useCloseOnBack } from "../page/useCloseOnBack.ts";

const Drawer = lazyNamed(() => import("@mui/material/Drawer"), "default");

/** MUI's drawer. Loaded only on narrow screens. */
export function OverlayDrawer(props: DrawerProps) {
  // The browser's back button closes the drawer like Escape.
  useCloseOnBack(!!props.open, () => props.onClose?.({}, "escapeKeyDown"));
  return (
    <Suspense>
      <Drawer {...props} />
    </Suspense>
  );
}
