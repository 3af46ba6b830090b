/*
 * Asks for an e-mail address and submits it as `{ email }`, showing an error above the field if
 * the page was opened by an invalid link. The schema defines both the validation and the type that
 * the caller's `onSubmit` receives.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import Alert from "@mui/material/Alert";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { AuthForm, type AuthFormProps } from "./AuthForm.tsx";
import { emailAddress } from "./rules.ts";

const texts = "auth:components.form.restorePasswordForm";
/**
 * `emailAddress` appends "required" or "valid" to this prefix; an address over the length limit
 * also gets the "valid" message.
 */
const schema = v.object({ email: emailAddress(`${texts}.validation.email`) });

/**
 * Derived from the schema, so a field added there also reaches the type of `onSubmit`.
 */
type RestorePasswordFormProps = AuthFormProps<v.InferOutput<typeof schema>> & {
  /** Why the link that opened this page is invalid. */
  linkError?: string;
};

/**
 * `onSubmit` stays within `props`, since the validated object already has the shape the caller
 * wants. A `linkError` does not disable the form, so the user can request another link right away.
 */
export function RestorePasswordForm({ linkError, ...props }: RestorePasswordFormProps) {
  const { t } = useTranslation("auth");
  const methods = useForm({ mode: "all", resolver: formResolver(schema), defaultValues: { email: "" } });
  return (
    <AuthForm {...props} methods={methods} submitLabel={t(`${texts}.buttons.restore`)}>
      {linkError && <Alert severity="error">{linkError}</Alert>}
      <InputTextField name="email" type="email" autoComplete="username" label={t(`${texts}.inputLabel.email`)} />
    </AuthForm>
  );
}
