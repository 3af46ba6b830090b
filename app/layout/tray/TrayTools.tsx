import Popover from "@mui/material/Popover";
import { Suspense } from "react";
import type { TrayItem } from "#core/feature.ts";

type TrayToolsProps = { items: TrayItem[]; isOpen: boolean; anchor: () => HTMLElement | null; label: string; onClose: () => void };

/** Stays mounted while closed, because tools update their badges. */
export const TrayTools = ({ items, isOpen, anchor, label, onClose }: TrayToolsProps) => (
  <Popover
    id="simple-menu"
    keepMounted
    open={isOpen}
    anchorEl={anchor}
    // An anchor beyond the window, so that `marginThreshold` aligns the menu with the window's right edge.
    anchorOrigin={{ vertical: 44, horizontal: 400 }}
    marginThreshold={12}
    transformOrigin={{ vertical: "top", horizontal: "right" }}
    onClose={onClose}
    slotProps={{
      paper: {
        role: "dialog",
        "aria-label": label,
        className: "grid w-76 grid-cols-2 gap-1 rounded-lg border border-line-raised bg-raised p-2 shadow-float",
      },
    }}
  >
    {items.map(({ component: Tool, hiddenAfterClick }, index) => (
      <div key={index} role="presentation" className="empty:hidden" onClick={hiddenAfterClick ? onClose : undefined}>
        <Suspense fallback={<span className="block h-21" />}>
          <Tool />
        </Suspense>
      </div>
    ))}
  </Popover>
);
