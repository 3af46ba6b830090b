import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";

/** Moves the focus to the page. */
export const focusPage = () => document.getElementById("app-layout-box")?.focus({ preventScroll: true });

/** First element in the tab order, which skips the menu. */
export function SkipLink() {
  const { t } = useTranslation("layouts");
  return (
    <Button variant="contained" className="fixed top-3 left-3 z-[1200] not-focus:sr-only" onClick={focusPage}>
      {t("layouts:buttons.skipMenu")}
    </Button>
  );
}
