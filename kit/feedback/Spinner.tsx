/*
 * Wraps Material UI's circular progress with a translated label; the caller's props come last and
 * override these defaults.
 */
import CircularProgress, { type CircularProgressProps } from "@mui/material/CircularProgress";
import { useTranslation } from "react-i18next";

/** Loading indicator. */
export function Spinner(props: CircularProgressProps) {
  const { t } = useTranslation("core");
  return <CircularProgress size={20} thickness={5} aria-label={t("core:modals.selectModal.buttonLabel.loading")} {...props} />;
}
