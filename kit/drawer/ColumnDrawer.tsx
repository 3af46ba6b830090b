import {
  PanelLeftContract20Regular,
  PanelLeftExpand20Regular,
  PanelRightContract20Regular,
  PanelRightExpand20Regular,
} from "@fluentui/react-icons";
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { TooltipIconButton } from "../feedback/TooltipIconButton.tsx";
import { SidePanel, type PanelSide } from "./SidePanel.tsx";

type DrawerSettings = {
  open: boolean;
  /** Keeps the panel in place while the page scrolls. */
  sticky?: boolean;
  children?: ReactNode;
};

type ColumnDrawerProps = {
  children?: ReactNode;
  /** Left panel. Its `toolbar` is at the top, and `onLeftDrawer` opens or closes the panel. */
  leftDrawer?: DrawerSettings & {
    width?: "small";
    toolbar?: { children?: ReactNode; onLeftDrawer?: () => void };
  };
  /** Right panel. Its `toolbar` is at the top, and `onRightDrawer` opens or closes the panel. */
  rightDrawer?: DrawerSettings & {
    width?: "medium" | "large";
    toolbar?: { children?: ReactNode; onRightDrawer?: () => void };
    /** Whether there is a panel, open or closed. */
    isExist?: boolean;
    /** Also shows the close button on wide screens. */
    alwaysShowClose?: boolean;
  };
  /** Toolbar of the column between the panels, with buttons that open or close them. */
  toolbar?: { children?: ReactNode; onLeftDrawer?: () => void; onRightDrawer?: () => void };
  isHeightFull?: boolean;
  /** Classes that replace the height of the left panel's content. */
  drawerContentCustomHeight?: string;
};

const leftWidths = { standard: "w-96", small: "w-56 2xl:w-72" };
const rightWidths = { standard: "w-64", medium: "w-80", large: "w-72 2xl:w-96" };

/** Page column with side panels. Open panels are next to the column on wide screens, and cover it on narrow ones. */
export function ColumnDrawer(props: ColumnDrawerProps) {
  const { children, leftDrawer, rightDrawer, toolbar, isHeightFull = false, drawerContentCustomHeight } = props;
  const isNarrow = useMediaQuery((theme: Theme) => theme.breakpoints.down("lg"));

  return (
    <div className="flex h-full min-h-0 w-full flex-1 overflow-x-clip">
      <SidePanel
        side="left"
        open={leftDrawer?.open ?? false}
        width={leftWidths[leftDrawer?.width ?? "standard"]}
        sticky={leftDrawer?.sticky}
        customHeight={drawerContentCustomHeight}
        toolbar={leftDrawer?.toolbar?.children}
        onToggle={leftDrawer?.toolbar?.onLeftDrawer}
        {...{ isNarrow, hasToolbar: !!leftDrawer?.toolbar, showClose: isNarrow }}
      >
        {leftDrawer?.children}
      </SidePanel>
      <div className={`flex min-w-0 flex-1 flex-col overflow-hidden ${isHeightFull ? "h-full" : ""}`}>
        {toolbar && (
          <div className="flex h-11 flex-none items-center gap-2 border-b border-line px-2 print:hidden">
            {leftDrawer && <PanelToggle side="left" isOpen={leftDrawer.open} onToggle={toolbar.onLeftDrawer} />}
            {toolbar.children}
            {toolbar.onRightDrawer && <PanelToggle side="right" isOpen={rightDrawer?.open ?? false} onToggle={toolbar.onRightDrawer} />}
          </div>
        )}
        {children}
      </div>
      {rightDrawer?.isExist && (
        <SidePanel
          side="right"
          open={rightDrawer.open}
          width={rightWidths[rightDrawer.width ?? "standard"]}
          sticky={rightDrawer.sticky}
          toolbar={rightDrawer.toolbar?.children}
          onToggle={rightDrawer.toolbar?.onRightDrawer}
          {...{ isNarrow, hasToolbar: !!rightDrawer.toolbar, showClose: isNarrow || !!rightDrawer.alwaysShowClose }}
        >
          {rightDrawer.children}
        </SidePanel>
      )}
    </div>
  );
}

const toggles = {
  left: { caption: "toggleMenu", open: PanelLeftContract20Regular, closed: PanelLeftExpand20Regular },
  right: { caption: "toggleSidebar", open: PanelRightContract20Regular, closed: PanelRightExpand20Regular },
};

function PanelToggle({ side, isOpen, onToggle }: { side: PanelSide; isOpen: boolean; onToggle?: () => void }) {
  const { t } = useTranslation("core");
  const { caption, open, closed } = toggles[side];
  const Icon = isOpen ? open : closed;
  return (
    <TooltipIconButton
      title={t(`core:components.columnDrawer.tooltip.${caption}`)}
      onClick={onToggle}
      buttonProps={{ "aria-expanded": isOpen, className: `flex-none ${side === "right" ? "ml-auto" : ""}` }}
    >
      <Icon />
    </TooltipIconButton>
  );
}
