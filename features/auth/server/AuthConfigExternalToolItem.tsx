/*
 * Adds a settings button to the tray, leading to the page where the server is selected. The outer
 * component decides whether to show it, and the inner one renders the link.
 */
import { SettingsRegular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import { useTranslation } from "react-i18next";
import { Link, useLocation } from "react-router";
import { isNativeShell } from "#core/device/device.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";

/** Links to the selection of the server, which only native apps have. */
export function AuthConfigExternalToolItem() {
  const { pathname } = useLocation();
  // Hidden on the settings page itself, where the link would lead to the current page.
  // `ConfigTool` is separate, so its translation hook runs only when the button is shown.
  return isNativeShell() && pathname !== "/auth/config" ? <ConfigTool /> : null;
}

function ConfigTool() {
  const { t } = useTranslation("auth");
  // Used twice: as the tooltip and as the accessible name, because the button contains nothing but
  // an icon.
  const title = t("auth:tray.toolItem.config.tooltip");
  return (
    <ClampedTooltip title={title}>
      <IconButton component={Link} to="/auth/config" aria-label={title}>
        <SettingsRegular fontSize={20} />
      </IconButton>
    </ClampedTooltip>
  );
}
