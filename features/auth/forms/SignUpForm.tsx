/*
 * Registers an invited user: the form collects the name, the password and the consent, while the
 * e-mail address comes from the invitation and is only displayed. Values entered earlier are
 * copied into the form on mount, and changes are reported back through `onChange` as a draft
 * without the password. This lets the user follow the link to the terms and come back without
 * losing the rest. On submit the consent is removed, because validation has already required it.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import Alert from "@mui/material/Alert";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import type { SignUpDraft } from "#core/session/authSlice.ts";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { PasswordField } from "#kit/form/PasswordField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { AuthLink } from "../AuthFormFrame.tsx";
import { AuthForm, type AuthFormProps } from "./AuthForm.tsx";
import { requiredText } from "./rules.ts";

const texts = "auth:components.form.registrationForm";
/**
 * The field name becomes part of the message keys: `name("lastName")` reports
 * `validation.lastName.required` or `validation.lastName.max`. The length is counted after
 * trimming, so 190 characters pass and 191 fail.
 */
const name = (field: string) =>
  v.pipe(requiredText(`${texts}.validation.${field}.required`), v.maxLength(190, `${texts}.validation.${field}.max`));
/**
 * `terms` is a boolean that must be true, so an untouched switch blocks the submission with its
 * own message. The password is measured after trimming: " ab " counts as 2 characters and fails
 * the minimum of 3.
 */
const schema = v.object({
  firstName: name("firstName"),
  lastName: name("lastName"),
  password: v.pipe(requiredText(`${texts}.validation.password.required`), v.minLength(3, `${texts}.validation.password.min`)),
  terms: v.pipe(v.boolean(), v.value(true, `${texts}.validation.terms.oneOf`)),
  rememberMe: v.boolean(),
});

/**
 * `terms` is left out of the submitted type because it can only be true by then.
 */
type SignUpFormProps = AuthFormProps<Omit<v.InferOutput<typeof schema>, "terms">> & {
  /** The invited e-mail address; an invitation is required. */
  email?: string;
  /** Why the invitation is invalid. */
  linkError?: string;
  /** Values entered before the user opened the terms. */
  incompleteForm: SignUpDraft;
  /**
   * Receives the current values of all fields except the password.
   */
  onChange: (draft: SignUpDraft) => void;
};

/**
 * Without `email` the form is disabled. A `linkError` replaces the line that shows the invited
 * address; the two are never displayed together.
 */
export function SignUpForm({ email, linkError, incompleteForm, onChange, onSubmit, ...props }: SignUpFormProps) {
  const { t } = useTranslation("auth");
  // The defaults are the empty state onto which the draft is applied after mounting.
  const methods = useForm({
    mode: "all",
    resolver: formResolver(schema),
    defaultValues: { firstName: "", lastName: "", password: "", terms: false, rememberMe: false },
  });
  const { getValues, setValue } = methods;

  // Runs on mount only. The form itself changes the draft through `onChange`, so applying each new
  // draft would write the user's own input back into the fields.
  useMountEffect(() => {
    // Empty strings and false are skipped because they equal the defaults. Restored values are
    // marked as dirty, as if the user had typed them; `setValue` does not validate them here, so
    // no errors appear on return.
    for (const [field, value] of Object.entries(incompleteForm))
      if (value) setValue(field as keyof SignUpDraft, value, { shouldDirty: true });
  });

  // Passed to `AuthForm` as its change handler; reads the values from the form, so it needs no
  // arguments.
  const saveDraft = () => {
    // The password is taken out so that it never gets into the draft, and the user has to type it
    // again after coming back. `terms` and `rememberMe` are kept.
    const { password: _, ...draft } = getValues();
    onChange(draft);
  };
  return (
    <AuthForm
      {...props}
      methods={methods}
      submitLabel={t(`${texts}.buttons.registration`)}
      disabled={!email}
      onChange={saveDraft}
      onSubmit={({ terms: _, ...values }) => onSubmit(values)}
    >
      {linkError ? (
        <Alert severity="error">{linkError}</Alert>
      ) : (
        <Alert severity="info">
          {t("auth:components.form.alert.email")}: <b>{email}</b>
        </Alert>
      )}
      <InputTextField name="firstName" autoComplete="given-name" label={t(`${texts}.inputLabel.firstName`)} />
      <InputTextField name="lastName" autoComplete="family-name" label={t(`${texts}.inputLabel.lastName`)} />
      <PasswordField name="password" autoComplete="new-password" label={t(`${texts}.inputLabel.password`)} />
      <SwitchField
        name="terms"
        label={
          <>
            {t(`${texts}.inputLabel.terms`)} <AuthLink to="/terms-of-use">{t(`${texts}.buttons.termsAndConditions`)}</AuthLink>
          </>
        }
      />
      <SwitchField name="rememberMe" label={t(`${texts}.inputLabel.rememberMe`)} />
    </AuthForm>
  );
}
