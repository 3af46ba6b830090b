import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";

/** The keyboard goes on from the page, not from where it was. */
export const focusPage = () => document.getElementById("app-layout-box")?.focus({ preventScroll: true });

/** The first stop of the keyboard leads past the menu. */
export function SkipLink() {
  const { t } = useTranslation("layouts");
  return (
    <Button variant="contained" className="fixed top-3 left-3 z-[1200] not-focus:sr-only" onClick={focusPage}>
      {t("layouts:buttons.skipMenu")}
    </Button>
  );
}
