/*
 * Offers to install the app, and disappears once the page changes to the standalone display mode.
 * A click calls `promptInstall`, which does nothing if the browser has made no offer or the last
 * one is used up.
 */
import { ArrowDownloadRegular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { promptInstall } from "./installOffer.ts";

export function InstallAppButton() {
  const { t } = useTranslation("layouts");
  // Installing moves the page into a window of its own, which changes the display mode.
  const [isInstalled, setInstalled] = useState(false);
  useEffect(() => {
    const query = matchMedia("(display-mode: standalone)");
    // Only sets true, so leaving the standalone mode does not bring the button back while it stays
    // mounted.
    const updateInstalled = () => query.matches && setInstalled(true);
    query.addEventListener("change", updateInstalled);
    return () => query.removeEventListener("change", updateInstalled);
  }, []);

  if (isInstalled) return null;
  const label = t("layouts:components.installButton.installApp");
  return (
    <ClampedTooltip title={label}>
      <IconButton id="setup_button" aria-label={label} className="sm:size-7" onClick={() => void promptInstall()}>
        <ArrowDownloadRegular fontSize={16} />
      </IconButton>
    </ClampedTooltip>
  );
}
