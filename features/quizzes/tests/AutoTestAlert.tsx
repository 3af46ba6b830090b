import Alert from "@mui/material/Alert";
import { useTranslation } from "react-i18next";

/** Tells whether somebody has to judge the results of a test. */
export function AutoTestAlert({ isAutoTest }: { isAutoTest: boolean }) {
  const { t } = useTranslation("quizzes");
  return <Alert severity="info">{t(`quizzes:components.autoTestAlert.${isAutoTest ? "autoTest" : "responsible"}`)}</Alert>;
}
