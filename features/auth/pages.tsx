/*
 * Connects the sign-in, registration and password forms to the session. Each page takes the
 * request status and an action from `useAuth`, passes the status to its form and calls the action
 * with the submitted values. The forms know nothing about requests or routes, and the pages show
 * no results themselves. The two password pages return to the sign-in page after success,
 * replacing the history entry.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { noop } from "#core/requests/errors.ts";
import { useAuth, useAuthResponse } from "#core/session/useAuth.ts";
import { AuthFormFrame, AuthLink } from "./AuthFormFrame.tsx";
import { LoginForm } from "./forms/LoginForm.tsx";
import { ResetPasswordForm } from "./forms/ResetPasswordForm.tsx";
import { RestorePasswordForm } from "./forms/RestorePasswordForm.tsx";
import { SignUpForm } from "./forms/SignUpForm.tsx";

// The layout around these pages reports the results of requests, and redirects after sign-in.

export function AuthLoginPage() {
  const { t } = useTranslation("auth");
  // `status` comes from the same hook as the action, so the form can reflect the progress of the
  // request it started. A rejected login is swallowed in the handler below, since the layout
  // reports it; without the `catch` it would become an unhandled rejection.
  const { status, login } = useAuth();
  return (
    <AuthFormFrame title={t("auth:pages.login.title.signIn")} subtitle={t("auth:pages.login.title.loginInternalPlatform")}>
      <LoginForm status={status} onSubmit={({ email, password, rememberMe }) => login(email, password, rememberMe).catch(noop)} />
    </AuthFormFrame>
  );
}

/**
 * Registration depends on an invitation: its payload supplies the address shown in the form, and
 * its token goes with the submitted values. Without an invitation the address is undefined, which
 * disables the form, and the submit handler sends nothing.
 */
export function AuthRegistrationPage() {
  const { t } = useTranslation("auth");
  // `form` and `saveForm` hold the draft outside this page, so it outlives the visit to the terms,
  // which unmounts the form.
  const { status, invite, form, saveForm, registration } = useAuth();
  const { linkError } = useAuthResponse();
  const texts = "auth:pages.registration.title";
  return (
    <AuthFormFrame
      title={t(`${texts}.signUp`)}
      link={
        <>
          {t(`${texts}.alreadyHaveAnAccount`)}?{"\u00a0"}
          <AuthLink to="/auth">{t(`${texts}.signIn`)}</AuthLink>
        </>
      }
    >
      <SignUpForm
        status={status}
        email={invite?.payload?.email}
        linkError={linkError}
        incompleteForm={form}
        onChange={saveForm}
        onSubmit={(values) => invite && registration(invite.token, values)}
      />
    </AuthFormFrame>
  );
}

/**
 * Requests a password recovery link. The page also receives users whose link turned out to be
 * invalid: the reason is shown above the same form, from which they can ask for a new link.
 */
export function AuthRestorePage() {
  const { t } = useTranslation("auth");
  const { status, restorePassword } = useAuth();
  const { linkError } = useAuthResponse();
  const navigate = useNavigate();
  const texts = "auth:pages.restore";
  return (
    <AuthFormFrame
      title={t(`${texts}.title.forgotPassword`)}
      subtitle={t(`${texts}.title.fillForm`)}
      returnTo={
        <>
          {t(`${texts}.title.returnTo`)}
          {"\u00a0"}
          <AuthLink to="/auth">{t(`${texts}.button.signIn`)}</AuthLink>
        </>
      }
    >
      <RestorePasswordForm
        status={status}
        linkError={linkError}
        onSubmit={async ({ email }) => {
          // Navigates only if the action resolves to a truthy value; otherwise the user stays here
          // with the address still entered. `replace` keeps the completed form out of the history,
          // so Back does not return to it.
          if (await restorePassword(email)) await navigate("/auth", { replace: true });
        }}
      />
    </AuthFormFrame>
  );
}

/**
 * Sets a new password using the `restore` value held by the session, which the form itself never
 * sees.
 */
export function AuthResetPage() {
  const { t } = useTranslation("auth");
  const { status, restore, resetPassword } = useAuth();
  const navigate = useNavigate();
  return (
    <AuthFormFrame title={t("auth:pages.reset.title.resetPassword")} subtitle={t("auth:pages.reset.title.createNewPassword")}>
      <ResetPasswordForm
        status={status}
        onSubmit={async (password) => {
          // Without `restore` no request is sent. The condition is evaluated from left to right,
          // so navigation happens only after the reset has finished successfully.
          if (restore && (await resetPassword(restore, password))) await navigate("/auth", { replace: true });
        }}
      />
    </AuthFormFrame>
  );
}
