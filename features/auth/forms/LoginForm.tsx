/*
 * Renders the sign-in form with email, password and the "remember me" switch. The page supplies
 * the status and the submit handler through the props, `AuthForm` draws the frame and the button,
 * and the values are checked against the schema before they reach the handler. The session hooks
 * add an alert above the fields, and the router's state can fill in the email.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import Alert from "@mui/material/Alert";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";
import * as v from "valibot";
import { useAuth, useAuthResponse } from "#core/session/useAuth.ts";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { PasswordField } from "#kit/form/PasswordField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { AuthLink } from "../AuthFormFrame.tsx";
import { AuthForm, type AuthFormProps } from "./AuthForm.tsx";
import { emailAddress, requiredText } from "./rules.ts";

/**
 * Prefix for the text keys of this form: with `.buttons.login` it becomes
 * "auth:components.form.loginForm.buttons.login", where "auth" is the i18next namespace.
 */
const texts = "auth:components.form.loginForm";
/**
 * The rules are given text keys and not finished texts, because the schema is created at module
 * load, outside any component and its `t`.
 */
const schema = v.object({
  email: emailAddress(`${texts}.validation.email`),
  password: requiredText(`${texts}.validation.password.required`),
  rememberMe: v.boolean(),
});

export function LoginForm(props: AuthFormProps<v.InferOutput<typeof schema>>) {
  const { t } = useTranslation("auth");
  // why the service ended the last session, and what was not saved then
  const { farewell: endReason, left: unsavedInput } = useAuth();
  // A blocked account takes precedence over the reason why the last session ended, so at most one
  // of the two alerts appears.
  const { isBlocked } = useAuthResponse();
  // The state is null when the page is opened directly, hence the optional chaining below. The
  // cast checks nothing at run time.
  const { state } = useLocation() as { state?: { query?: { email?: string | null } } | null };
  // Mode "all" validates on change and on blur, which is why the buttons and links of these pages
  // keep the focus in the field while pressed. A missing or null email becomes "", so the input is
  // controlled from the start. The defaults are taken on the first render; a later change of the
  // router's state does not refill the field.
  const methods = useForm({
    mode: "all",
    resolver: formResolver(schema),
    defaultValues: { email: state?.query?.email ?? "", password: "", rememberMe: true },
  });
  // The note about unsaved input depends on `endReason`: without a reason, or with a blocked
  // account, it is not shown at all.
  return (
    <AuthForm {...props} methods={methods} submitLabel={t(`${texts}.buttons.login`)}>
      {isBlocked && <Alert severity="error">{t(`${texts}.alert.forbidden`)}</Alert>}
      {endReason && !isBlocked && (
        <Alert severity="info">
          {endReason} {unsavedInput && t(`${texts}.alert.drafts`)}
        </Alert>
      )}
      <InputTextField name="email" type="email" autoComplete="username" label={t(`${texts}.inputLabel.email`)} />
      <PasswordField name="password" autoComplete="current-password" label={t(`${texts}.inputLabel.password`)} />
      <div className="flex flex-wrap items-center justify-between gap-x-4">
        <SwitchField name="rememberMe" label={t(`${texts}.inputLabel.rememberMe`)} />
        <AuthLink to="/auth/restore">{t(`${texts}.buttons.forgotPassword`)}?</AuthLink>
      </div>
    </AuthForm>
  );
}
