/*
 * Saves the choice of company or server and returns to the sign-in page. A changed choice ends the
 * session and reloads the app, while an unchanged one only navigates.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { useAuth } from "#core/session/useAuth.ts";
import { useApiConfig } from "#core/state/useApiConfig.ts";
import { AuthFormFrame } from "../AuthFormFrame.tsx";
import { ServerConfigForm, type ServerSelection } from "./ServerConfigForm.tsx";

/** Selects the company or the server in a native app. */
export function AuthConfigPage() {
  const { t } = useTranslation("auth");
  const { status, logout } = useAuth();
  const saved = useApiConfig();
  const navigate = useNavigate();

  // Exactly one of the two settings is non-null afterwards, so choosing a company clears the
  // custom server and the reverse.
  async function save({ type, ...values }: ServerSelection) {
    // The form shows the address without its scheme, so "//" is put back: "hr.vorkan.test" is
    // saved as "//hr.vorkan.test". This also lets an untouched address equal the saved one.
    const url = type === "url" ? `//${values.url}` : null;
    const company = type === "client" ? values.client : null;
    // Saving the same selection again must not sign the user out.
    const isChanged = url !== saved.url || company !== saved.client;
    if (isChanged) {
      // data of the previous company must not be available to the next
      logout();
      saved.setUrl(url);
      saved.setClient(company);
    }
    // Comes before the reload, so that the app restarts on the sign-in page and not on this one.
    await navigate("/auth");
    // Starts the app anew, so that nothing kept in memory for the previous server remains.
    if (isChanged) location.reload();
  }

  return (
    <AuthFormFrame title={t("auth:pages.config.title.config")} subtitle={t("auth:pages.config.title.fillForm")}>
      <ServerConfigForm status={status} onSubmit={save} />
    </AuthFormFrame>
  );
}
