/*
 * Renders the top row of the navigation menu: a link to the start page, a seasonal switch for the
 * snow, and a button that closes the menu on phones. `isSmall` changes only the left padding here,
 * while the wordmark and the switch are hidden by their own `folded:` classes. Menu and snow
 * settings come from hooks, so the header keeps no state itself.
 */
import { DismissRegular, TreeEvergreenRegular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import Switch from "@mui/material/Switch";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import { useMenu, useSnowAnimation } from "#core/layout/useLayout.ts";
import { buildSettings } from "#core/settings.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { LogoGraphic } from "#kit/icons/LogoGraphic.tsx";
import { WordmarkGraphic } from "#kit/icons/WordmarkGraphic.tsx";
import { DescriptionTooltip } from "#kit/list/DescriptionTooltip.tsx";
import { WinterSeasonOnly } from "#kit/page/WinterSeasonOnly.tsx";

export function DrawerHeader({ isSmall }: { isSmall: boolean }) {
  const { t } = useTranslation("layouts");
  const { toggle } = useMenu();
  const closeLabel = t("layouts:navMenu.tooltip.close");
  // In a collapsed menu of 70 px, the padding centres the 24 px logo: 23 + 24 + 23.
  return (
    <header className={`flex h-14 flex-none items-center pr-3 md:h-16 ${isSmall ? "pl-[23px]" : "pl-5"}`}>
      <Link to="/" aria-label={buildSettings.pageTitle} className="mr-auto flex items-center gap-2.5 rounded-md text-ink">
        <LogoGraphic width="24" height="24" viewBox="-4 0 92 92" strokeWidth="7" />
        <WordmarkGraphic width="60" height="16" className="flex-none folded:hidden" />
      </Link>
      <WinterSeasonOnly>
        <SnowSwitch />
      </WinterSeasonOnly>
      <ClampedTooltip title={closeLabel}>
        <IconButton aria-label={closeLabel} onClick={toggle} className="sm:hidden">
          <DismissRegular fontSize={20} />
        </IconButton>
      </ClampedTooltip>
    </header>
  );
}

/**
 * Icon and switch have no visible text, so the translated name serves as the tooltip and as the
 * accessible name of the input. `DrawerContent` reads the same hook and mounts the snow only while
 * the setting is on.
 */
function SnowSwitch() {
  const { t } = useTranslation("layouts");
  const { snowAnimationEnabled, toggleSnowAnimation } = useSnowAnimation();
  const name = t("layouts:navMenu.snow");
  return (
    <DescriptionTooltip title={name}>
      <span className="flex items-center text-muted folded:hidden">
        <TreeEvergreenRegular fontSize={20} />
        <Switch checked={snowAnimationEnabled} onChange={toggleSnowAnimation} slotProps={{ input: { "aria-label": name } }} />
      </span>
    </DescriptionTooltip>
  );
}
