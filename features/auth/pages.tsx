import { valibotResolver } from "@hookform/resolvers/valibot";
import Button from "@mui/material/Button";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { noop } from "#core/requests/errors.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { PasswordField } from "#kit/form/PasswordField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";

const texts = "auth:components.form.loginForm";
const schema = v.object({
  email: v.pipe(v.string(), v.trim(), v.nonEmpty(`${texts}.validation.email.required`), v.email(`${texts}.validation.email.valid`)),
  password: v.pipe(v.string(), v.trim(), v.nonEmpty(`${texts}.validation.password.required`)),
  rememberMe: v.boolean(),
});

export function AuthLoginPage() {
  const { t } = useTranslation("auth");
  const { login, status } = useAuth();
  const methods = useForm({ resolver: valibotResolver(schema), defaultValues: { email: "", password: "", rememberMe: true } });
  const submit = methods.handleSubmit(({ email, password, rememberMe }) => login(email, password, rememberMe).catch(noop));
  return (
    <FormWrapper methods={methods} disableEnterKey={false} className="flex w-80 flex-col gap-4" formProps={{ onSubmit: submit }}>
      <InputTextField name="email" type="email" label={t(`${texts}.inputLabel.email`)} />
      <PasswordField name="password" label={t(`${texts}.inputLabel.password`)} />
      <SwitchField name="rememberMe" label={t(`${texts}.inputLabel.rememberMe`)} />
      <Button type="submit" variant="contained" size="large" fullWidth loading={status === "loading" || undefined}>
        {t(`${texts}.buttons.login`)}
      </Button>
    </FormWrapper>
  );
}
