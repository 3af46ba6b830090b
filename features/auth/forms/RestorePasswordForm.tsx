import { valibotResolver } from "@hookform/resolvers/valibot";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { AuthForm, type AuthFormProps } from "./AuthForm.tsx";
import { emailAddress } from "./rules.ts";

const texts = "auth:components.form.restorePasswordForm";
const schema = v.object({ email: emailAddress(`${texts}.validation.email`) });

export function RestorePasswordForm(props: AuthFormProps<v.InferOutput<typeof schema>>) {
  const { t } = useTranslation("auth");
  const methods = useForm({ mode: "all", resolver: valibotResolver(schema), defaultValues: { email: "" } });
  return (
    <AuthForm {...props} methods={methods} submit={t(`${texts}.buttons.restore`)}>
      <InputTextField name="email" type="email" autoComplete="username" label={t(`${texts}.inputLabel.email`)} />
    </AuthForm>
  );
}
