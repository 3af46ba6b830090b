import type { DrawerProps } from "@mui/material/Drawer";
import { Suspense } from "react";
import { lazyNamed } from "#core/lazy.ts";

const Drawer = lazyNamed(() => import("@mui/material/Drawer"), "default");

/** The control kit's drawer, which lies over the page. Wide windows have room beside it and never load the code. */
export const OverlayDrawer = (props: DrawerProps) => (
  <Suspense>
    <Drawer {...props} />
  </Suspense>
);
