/*
 * Renders the fixed bar at the top of the window, with the menu button, an offer to delete demo
 * data, and the tray. The menu button shares its state with the navigation menu through `useMenu`.
 * The demo data button only opens a dialog through the modal manager, and is absent for users
 * without the offer.
 */
import { LineHorizontal3Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import IconButton from "@mui/material/IconButton";
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { Suspense } from "react";
import { useTranslation } from "react-i18next";
import { MenuVariant } from "#core/layout/layoutSlice.ts";
import { useMenu } from "#core/layout/useLayout.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { DeleteDemoDataModal } from "#features/tenants/public.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { TrayBar } from "./tray/TrayBar.tsx";

/**
 * From `lg` on, the docked menu covers the left end of the bar, so the padding adds the menu's
 * width: with 250 px, the content starts at 262 px.
 */
export const TopBar = () => (
  <header className="fixed inset-x-0 top-0 z-[1100] flex h-14 items-center gap-1 border-b border-line bg-canvas pr-3 pl-2 md:h-16 md:pr-6 md:pl-3 lg:pl-[calc(var(--menu-width)+12px)] print:hidden">
    <MenuToggle />
    <DeleteDemoDataButton />
    <TrayBar />
  </header>
);

function MenuToggle() {
  const { t } = useTranslation("layouts");
  const { menu, toggle } = useMenu();
  // Must use the same breakpoint as `NavigationDrawer`. A docked menu counts as expanded when its
  // variant is large, an overlay menu when it is open.
  const isDocked = useMediaQuery((theme: Theme) => theme.breakpoints.up("lg"));
  const label = t("layouts:buttons.toggleMenu");
  return (
    <ClampedTooltip title={label}>
      <IconButton
        aria-label={label}
        aria-expanded={isDocked ? menu.variant === MenuVariant.LARGE : menu.open}
        className="max-md:size-10"
        onClick={(event) => {
          event.stopPropagation();
          toggle();
        }}
      >
        <LineHorizontal3Regular fontSize={20} />
      </IconButton>
    </ClampedTooltip>
  );
}

/** Lets the owner replace the demo company by their own. */
function DeleteDemoDataButton() {
  const { t } = useTranslation(["layouts", "core"]);
  const { open } = useModalManager();
  // Needs both a demo company and the "owner" permission. The selector returns the result instead
  // of the `auth` object, so other changes there do not re-render the button.
  const isOffered = useAppSelector(({ auth }) => auth.demoMode && auth.permissions.includes("owner"));
  if (!isOffered) return null;

  // `Suspense` sits inside the dialog, so its title and buttons appear while the content loads.
  // The empty fallback reserves height for it.
  const confirmDeletion = () =>
    open({
      title: t("layouts:modals.deleteDemoData.title"),
      component: (
        <Suspense fallback={<div className="h-31" />}>
          <DeleteDemoDataModal />
        </Suspense>
      ),
      buttons: [
        { title: t("core:modals.defaultCancel"), action: "decline", color: "error", variant: "outlined" },
        { title: t("core:modals.defaultConfirm"), action: "confirm", variant: "contained" },
      ],
    });
  return (
    <Button variant="contained" onClick={confirmDeletion}>
      {t("layouts:buttons.deleteDemoData")}
    </Button>
  );
}
