import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { memo, Suspense, useState, type FocusEvent, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { MenuVariant } from "#core/layout/layoutSlice.ts";
import { useMenu, useSnowAnimation } from "#core/layout/useLayout.ts";
import { lazyNamed, waitForFirstScreen } from "#core/lazy.ts";
import { OverlayDrawer } from "#kit/drawer/OverlayDrawer.tsx";
import { WinterSeasonOnly } from "#kit/page/WinterSeasonOnly.tsx";
import { BuildInfo } from "./BuildInfo.tsx";
import { DrawerHeader } from "./DrawerHeader.tsx";
import { NavMenu } from "./menu/NavMenu.tsx";

const noDelay = 0;
const NoSnow = () => null;
/** Loads after the first screen. If that fails, the menu has no snow. */
const Snowfall = lazyNamed(() => waitForFirstScreen().then(() => import("./Snowfall.tsx")), "Snowfall", noDelay, NoSnow);

/** Navigation menu: docked on wide windows, above the page on narrow ones. */
export function NavigationDrawer() {
  const { menu, toggle } = useMenu();
  const isDocked = useMediaQuery((theme: Theme) => theme.breakpoints.up("lg"));
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const { pathname } = useLocation();
  const { t } = useTranslation("layouts");

  // Closes the overlay menu on mount and after each navigation. It is hidden at once, since the effect runs later.
  const context = `${pathname} ${isDocked}`;
  const [handledContext, setHandledContext] = useState("");
  useEffectOn(() => {
    if (menu.open && !isDocked) toggle();
    setHandledContext(context);
  }, [context]);

  if (isDocked) return <DockedMenu isSmall={menu.variant === MenuVariant.SMALL} />;
  return (
    <OverlayDrawer
      open={menu.open && handledContext === context}
      onClose={toggle}
      slotProps={{
        paper: { role: "dialog", "aria-label": t("layouts:navMenu.label"), className: "w-80 bg-canvas shadow-float sm:w-[250px]" },
      }}
    >
      <DrawerContent isSmall={false}>{isPhone && <BuildInfo className="mt-4" />}</DrawerContent>
    </OverlayDrawer>
  );
}

// `data-focused` keeps a collapsed menu expanded while it contains the keyboard focus, because collapsing hides some of its elements.
const markKeyboardFocus = ({ currentTarget, target }: FocusEvent) =>
  void currentTarget.toggleAttribute("data-focused", target.matches(":focus-visible"));
function clearKeyboardFocus({ currentTarget, relatedTarget: nextTarget }: FocusEvent) {
  if (!currentTarget.contains(nextTarget)) currentTarget.removeAttribute("data-focused");
}

/** Menu next to the page. With `isSmall`, it is collapsed to icons, and expands above the page on hover and focus. */
const DockedMenu = memo(({ isSmall }: { isSmall: boolean }) => (
  <aside
    data-folded={isSmall || undefined}
    onFocus={markKeyboardFocus}
    onBlur={clearKeyboardFocus}
    className={`fixed inset-y-0 left-0 z-[1100] flex w-(--menu-width) flex-col overflow-hidden border-r border-line bg-canvas ${
      isSmall
        ? "hover:w-64 hover:shadow-float hover:transition-[width] hover:duration-120 has-focus-visible:w-64 has-focus-visible:shadow-float"
        : ""
    }`}
  >
    <DrawerContent isSmall={isSmall} />
  </aside>
));

function DrawerContent({ isSmall, children }: { isSmall: boolean; children?: ReactNode }) {
  const { snowAnimationEnabled } = useSnowAnimation();
  return (
    <>
      {snowAnimationEnabled && (
        <WinterSeasonOnly>
          <Suspense>
            <Snowfall />
          </Suspense>
        </WinterSeasonOnly>
      )}
      <DrawerHeader isSmall={isSmall} />
      <div className="min-h-0 flex-1 overflow-x-hidden overflow-y-auto px-3 pb-3 [scrollbar-width:none]">
        <NavMenu isSmall={isSmall} />
        {children}
      </div>
    </>
  );
}
