import { NavigationRegular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import { useTranslation } from "react-i18next";
import { useMenu } from "#core/layout/useLayout.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { TrayBar } from "./tray/TrayBar.tsx";

export const TopBar = () => (
  <header className="fixed inset-x-0 top-0 z-[1100] flex h-14 items-center gap-1 border-b border-line bg-canvas pr-3 pl-2 md:h-16 md:pr-6 md:pl-3 lg:pl-[calc(var(--menu-width)+12px)]">
    <MenuToggle />
    <TrayBar />
  </header>
);

function MenuToggle() {
  const { t } = useTranslation("layouts");
  const { toggle } = useMenu();
  const label = t("layouts:buttons.toggleMenu");
  return (
    <ClampedTooltip title={label}>
      <IconButton
        aria-label={label}
        className="max-md:size-10"
        onClick={(event) => {
          event.stopPropagation();
          toggle();
        }}
      >
        <NavigationRegular fontSize={20} />
      </IconButton>
    </ClampedTooltip>
  );
}
