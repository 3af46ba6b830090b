/*
 * Lets the user enter and confirm a new password inside a modal. The form registers its submit
 * function with the modal, whose submit button triggers it, and passes the profile's status on to
 * it. A valid submission saves the password, clears the temporary mark and then closes the modal.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import { useEffect } from "react";
import { useForm, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { PasswordField } from "#kit/form/PasswordField.tsx";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { useProfile } from "#features/profile/public.ts";

const texts = "profile:modals.changePassword.form";
/**
 * Trims before checking, so a password of spaces counts as empty. The message is a translation
 * key, not a text.
 */
const required = (field: string) => v.pipe(v.string(), v.trim(), v.nonEmpty(`${texts}.validation.${field}.required`));
/**
 * Compares the trimmed values and moves the mismatch error to `confirm`, so it belongs to that
 * field.
 */
const schema = v.pipe(
  v.object({ password: required("password"), confirm: required("confirm") }),
  v.forward(
    v.partialCheck([["password"], ["confirm"]], ({ password, confirm }) => password === confirm, `${texts}.validation.confirm.match`),
    ["confirm"],
  ),
);

export function TemporaryPasswordForm() {
  const { t } = useTranslation("profile");
  const { update, status } = useProfile();
  const { actions: setActions, update: updateModal, close } = useCurrentModal();
  const methods = useForm({ resolver: formResolver(schema), mode: "all", defaultValues: { password: "", confirm: "" } });
  // If `update` rejects, `close` is not reached and the modal stays open.
  const submit = methods.handleSubmit(async ({ password }) => {
    await update({ password, isTmpPassword: false });
    close();
  });

  useMountEffect(() => setActions({ submit: () => void submit() }, { rewrite: true }));
  useEffect(() => updateModal({ status }), [status, updateModal]);

  // The confirmation's validity depends on the password.
  const password = useWatch({ control: methods.control, name: "password" });
  // Without the check for changes, typing the password would at once validate a confirmation that
  // the user has not reached yet.
  useEffect(() => {
    if (methods.getFieldState("confirm").isDirty) void methods.trigger("confirm");
  }, [password, methods]);

  return (
    <FormWrapper methods={methods} className="flex flex-col gap-5 p-5" formProps={{ onSubmit: submit }}>
      <PasswordField name="password" isGenerate autoComplete="new-password" label={t(`${texts}.inputLabel.password`)} />
      <PasswordField name="confirm" autoComplete="new-password" label={t(`${texts}.inputLabel.confirm`)} />
    </FormWrapper>
  );
}
