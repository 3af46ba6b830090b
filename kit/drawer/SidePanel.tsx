/*
 * Shows one panel in either of two shells around the same PanelContent: a modal MUI drawer on
 * narrow screens, or a box in the page's flex row whose width animates to zero. The open state
 * stays with the caller, so the close button and the Escape key merely call `onToggle` and wait
 * for a new `open`. Crossing the breakpoint swaps the shell and remounts the content, which loses
 * local state kept inside it.
 */
import { Dismiss20Regular } from "@fluentui/react-icons";
import Drawer from "@mui/material/Drawer";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { TooltipIconButton } from "../feedback/TooltipIconButton.tsx";
import { useWasOpen } from "../page/useWasOpen.ts";
import { layers } from "../theme/layers.ts";

export type PanelSide = "left" | "right";

type SidePanelProps = {
  side: PanelSide;
  open: boolean;
  isNarrow: boolean;
  /** Classes for the width next to the column. */
  width: string;
  sticky?: boolean;
  customHeight?: string;
  hasToolbar: boolean;
  toolbar?: ReactNode;
  showClose: boolean;
  onToggle?: () => void;
  children?: ReactNode;
};

/** Panel next to a page's column, or covering it on narrow screens. The page controls whether it is open. */
export function SidePanel(props: SidePanelProps) {
  const { side, open, isNarrow, width, sticky, customHeight, onToggle } = props;
  const { t } = useTranslation("core");
  // Gates the content of the wide shell, so `children` don't render there while this is false. The
  // narrow shell leaves mounting to MUI's Drawer.
  const wasOpen = useWasOpen(open);

  if (isNarrow)
    return (
      <Drawer
        open={open}
        anchor={side}
        // Escape closes the panel; a click outside does not.
        onClose={(_, reason) => reason === "escapeKeyDown" && onToggle?.()}
        sx={{ zIndex: layers.drawer }}
        slotProps={{
          paper: {
            "aria-label": t(`core:components.columnDrawer.tooltip.${side === "left" ? "toggleMenu" : "toggleSidebar"}`),
            className: "top-14 bottom-0 h-auto w-full overflow-hidden bg-surface md:top-16",
          },
        }}
      >
        <PanelContent {...props} height="h-full" />
      </Drawer>
    );

  // A custom height replaces this whole string, including the sticky classes, so `sticky` has no
  // effect together with `customHeight`.
  const height = customHeight ?? `h-[calc(100dvh-64px)] max-h-full ${sticky ? "sticky top-0" : ""}`;
  const border = side === "left" ? "border-r" : "border-l";
  // The content keeps its full width while the outer box shrinks, so it is clipped instead of
  // rewrapping during the animation. `inert` keeps a closed panel out of the tab order.
  return (
    <div
      inert={!open}
      // `overflow-clip` instead of `hidden`, which would disable sticky content.
      className={`flex flex-none overflow-clip border-line transition-[width] print:hidden duration-200 ${side === "left" ? "justify-end" : ""} ${open ? `${width} ${border}` : "w-0"}`}
    >
      {wasOpen && <PanelContent {...props} height={`flex-none ${width} ${height}`} />}
    </div>
  );
}

/**
 * `height` also carries the width classes in the wide shell. The close button sits in the toolbar
 * row, so `showClose` does nothing without `hasToolbar`.
 */
function PanelContent({ side, hasToolbar, toolbar, showClose, onToggle, children, height }: SidePanelProps & { height: string }) {
  const { t } = useTranslation("core");
  return (
    <div className={`flex flex-col overflow-x-hidden ${height}`}>
      {hasToolbar && (
        <div className="flex h-11 flex-none items-center gap-1 border-b border-line [&:not(:has(form))]:pl-4">
          <div className="min-w-0 flex-1">{toolbar}</div>
          {showClose && (
            <TooltipIconButton
              title={t("core:components.columnDrawer.tooltip.close")}
              onClick={onToggle}
              buttonProps={{ className: "mr-2 flex-none" }}
            >
              <Dismiss20Regular />
            </TooltipIconButton>
          )}
        </div>
      )}
      <div className={`min-h-0 flex-1 overflow-y-auto ${side === "right" ? "overflow-x-hidden" : ""}`}>{children}</div>
    </div>
  );
}
