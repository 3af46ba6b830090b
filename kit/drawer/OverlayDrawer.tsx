import type { DrawerProps } from "@mui/material/Drawer";
import { Suspense } from "react";
import { lazyNamed } from "#core/lazy.ts";
import { useBackCloses } from "../page/useBackCloses.ts";

const Drawer = lazyNamed(() => import("@mui/material/Drawer"), "default");

/** The control kit's drawer, which lies over the page. Wide windows have room beside it and never load the code. */
export function OverlayDrawer(props: DrawerProps) {
  useBackCloses(!!props.open, () => props.onClose?.({}, "escapeKeyDown"));
  return (
    <Suspense>
      <Drawer {...props} />
    </Suspense>
  );
}
