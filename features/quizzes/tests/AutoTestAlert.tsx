import Alert from "@mui/material/Alert";
import { useTranslation } from "react-i18next";

/** Shows whether the results of a test are graded automatically or need a review. */
export function AutoTestAlert({ isAutoTest }: { isAutoTest: boolean }) {
  const { t } = useTranslation("quizzes");
  return <Alert severity="info">{t(`quizzes:components.autoTestAlert.${isAutoTest ? "autoTest" : "responsible"}`)}</Alert>;
}
