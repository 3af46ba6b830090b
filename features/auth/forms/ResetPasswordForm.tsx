/*
 * Renders the form for choosing a new password and hands the caller one string instead of the
 * form's two fields. Valibot checks the fields first separately and then against each other;
 * `AuthForm` gets the form methods and the submit handler, which drops `confirm`.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { PasswordField } from "#kit/form/PasswordField.tsx";
import { AuthForm, type AuthFormProps } from "./AuthForm.tsx";
import { requiredText } from "./rules.ts";

const texts = "auth:components.form.resetForm";
/**
 * Both values are trimmed before they are compared, so " abc " and "abc" match. The comparison
 * belongs to the whole object, and `forward` moves its error to `confirm`, where the field can
 * show it. Two empty fields are equal and raise only the two `required` errors.
 */
const schema = v.pipe(
  v.object({
    password: requiredText(`${texts}.validation.password.required`),
    confirm: requiredText(`${texts}.validation.confirm.required`),
  }),
  v.forward(
    v.partialCheck([["password"], ["confirm"]], ({ password, confirm }) => password === confirm, `${texts}.validation.confirm.match`),
    ["confirm"],
  ),
);

/**
 * `onSubmit` is taken out of the props because the caller expects a string, while `AuthForm`
 * submits an object; the other props pass through unchanged.
 */
export function ResetPasswordForm({ onSubmit, ...props }: AuthFormProps<string>) {
  const { t } = useTranslation("auth");
  // Mode "all" validates on blur and on change. The empty strings give both fields a defined value
  // from the first render.
  const methods = useForm({ mode: "all", resolver: formResolver(schema), defaultValues: { password: "", confirm: "" } });
  const { getValues, trigger } = methods;
  return (
    <AuthForm {...props} methods={methods} submitLabel={t(`${texts}.buttons.restore`)} onSubmit={({ password }) => onSubmit(password)}>
      <PasswordField
        name="password"
        autoComplete="new-password"
        label={t(`${texts}.inputLabel.password`)}
        onChange={(_, commit) => {
          // Must come first, so that the check below compares `confirm` with the new password and
          // not with the previous one.
          commit();
          // A change validates only the changed field, so `confirm` would keep an outdated result.
          // With "abc" in both fields, changing the password to "abcd" shows the mismatch at once.
          // An empty `confirm` is skipped, so that its `required` error does not appear before the
          // user reaches it.
          if (getValues("confirm")) void trigger("confirm");
        }}
      />
      <PasswordField name="confirm" autoComplete="new-password" label={t(`${texts}.inputLabel.confirm`)} />
    </AuthForm>
  );
}
