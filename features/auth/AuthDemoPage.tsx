/*
 * Shows a waiting message for as long as `demoLoading` from the session is set, and sends the user
 * to the start page as soon as it is not.
 */
import { useTranslation } from "react-i18next";
import { Navigate } from "react-router";
import { useAuth } from "#core/session/useAuth.ts";
import { LogoLoader } from "#kit/icons/LogoLoader.tsx";
import { MessagePage } from "#kit/page/MessagePage.tsx";

/** Shown while the service creates or removes demo data. */
export function AuthDemoPage() {
  const { t } = useTranslation("auth");
  const { demoLoading } = useAuth();
  // Also applies when the address is opened with no demo work going on. `replace` keeps this page
  // out of the history, so that the Back button does not lead to it.
  if (!demoLoading) return <Navigate to="/" replace />;
  return (
    <MessagePage
      picture={<LogoLoader width="72" height="72" />}
      title={t("auth:pages.demo.title")}
      texts={[t("auth:pages.demo.message"), t("auth:pages.demo.description")]}
    />
  );
}
