import { DismissRegular } from "@fluentui/react-icons";
import useMediaQuery from "@mui/material/useMediaQuery";
import type { Theme } from "@mui/material/styles";
import { Suspense, useId, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { OverlayDrawer } from "../drawer/OverlayDrawer.tsx";
import { TooltipIconButton } from "../feedback/TooltipIconButton.tsx";
import { layers } from "../theme/layers.ts";
import { usePanelFocus } from "./usePanelFocus.ts";
import { useWasOpen } from "./useWasOpen.ts";

type PageWithDrawerProps = {
  /** Content of the drawer. */
  children?: ReactNode;
  open: boolean;
  onClose?: () => void;
  title?: string;
  /** Controls before the close button. */
  headerElements?: ReactNode;
  anchor?: "left" | "right";
  size?: "medium" | "large";
  status?: RequestStatus;
  /** Keeps the drawer in the window while the page scrolls. */
  isSticky?: boolean;
  /** Makes a sticky drawer scrollable. Set to `false` if its content scrolls by itself. */
  isOverflow?: boolean;
  /** Limits the content to the height of the drawer, for content that scrolls by itself. */
  isOverflowHiddenContent?: boolean;
  disablePadding?: boolean;
  /** Set if the drawer is only mounted when it opens. It then receives the focus on mount. */
  isMountedOnOpen?: boolean;
  /** Covers the page except in very wide windows. */
  isVariantTemporary?: boolean;
};

/** Drawer next to the content of a page, for filters or comments. On narrow screens, it covers the page. */
export function PageWithDrawer(props: PageWithDrawerProps) {
  const { open, onClose, anchor = "left", size = "medium", isSticky = false, isVariantTemporary = false, isMountedOnOpen } = props;
  const isOverlay = useMediaQuery((theme: Theme) => theme.breakpoints.down(isVariantTemporary ? "2xl" : "md"));
  const titleId = useId();
  const wasOpen = useWasOpen(open);
  const panel = usePanelFocus(open, isMountedOnOpen);

  if (isOverlay)
    return (
      <OverlayDrawer
        open={open}
        onClose={onClose}
        anchor={anchor}
        elevation={0}
        sx={{ zIndex: layers.drawer }}
        slotProps={{
          paper: {
            "aria-labelledby": titleId,
            className: `top-14 bottom-0 h-auto bg-canvas shadow-float md:top-16 ${isVariantTemporary ? "w-96 max-sm:w-full" : "w-full"}`,
          },
        }}
      >
        <DrawerContent {...props} titleId={titleId} />
      </OverlayDrawer>
    );

  const width = size === "large" ? "w-96" : "w-72";
  const border = anchor === "left" ? "border-r" : "border-l";
  return (
    // oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- handles a key event of its content
    <aside
      ref={panel}
      aria-labelledby={titleId}
      tabIndex={-1}
      inert={!open}
      onKeyDown={({ key }) => key === "Escape" && onClose?.()}
      // `overflow-clip` instead of `hidden`, which would disable sticky content.
      className={`relative z-50 outline-none flex flex-none overflow-clip border-line bg-canvas transition-[width] duration-200 ${anchor === "left" ? "justify-end" : ""} ${open ? `${width} ${border}` : "w-0"}`}
    >
      {wasOpen && (
        <div className={`flex-none ${width} ${isSticky ? "sticky top-0 h-[calc(100dvh-64px)] max-h-full" : "h-full"}`}>
          <DrawerContent {...props} titleId={titleId} />
        </div>
      )}
    </aside>
  );
}

function DrawerContent(props: PageWithDrawerProps & { titleId: string }) {
  const { children, onClose, title, headerElements, status, isSticky, isOverflow = true, isOverflowHiddenContent, disablePadding } = props;
  const { t } = useTranslation("core");
  return (
    <div className={`flex h-full flex-col gap-2 ${disablePadding ? "" : "px-5 pb-4"} ${isSticky && isOverflow ? "overflow-y-auto" : ""}`}>
      <header className={`mt-6 flex h-8 flex-none items-center ${disablePadding ? "mx-5" : ""}`}>
        <h2 id={props.titleId} className="mr-auto truncate text-base font-semibold tracking-[-0.01em] text-ink">
          {title}
        </h2>
        {headerElements}
        <TooltipIconButton title={t("core:components.page.tooltip.close")} onClick={onClose} buttonProps={{ className: "-mr-2" }}>
          <DismissRegular fontSize={20} />
        </TooltipIconButton>
      </header>
      <div className={`min-h-0 flex-1 ${isOverflowHiddenContent ? "overflow-hidden" : ""}`}>
        {status === "loading" ? <div className="h-36 animate-pulse rounded-lg bg-skeleton" /> : <Suspense>{children}</Suspense>}
      </div>
    </div>
  );
}
