/*
 * Collects a new password for an employee, or leaves it out so that none is sent from here. The
 * selected way decides whether the password field is shown, whether its value is validated and
 * whether it is submitted. The same dialog serves invitations, where the data passed by the opener
 * changes the notice and the kind of update.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import Alert from "@mui/material/Alert";
import { useForm, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import type { Employee } from "#core/records/employee.ts";
import { useCan } from "#core/session/useAuth.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { PasswordField } from "#kit/form/PasswordField.tsx";
import { RadioGroupField } from "#kit/form/RadioGroupField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { useUserOperations } from "../store.ts";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";

const texts = "users:modals.changePassword";
const fieldTexts = "users:components.form";
const passwordModes = ["drawnPassword", "typedPassword"] as const;

/**
 * Takes an object rather than a string, so that the same test works on the values in the schema,
 * on the submitted values and on the watched field.
 */
const isTyped = ({ way }: { way: string }) => way === "typedPassword";
/**
 * Both checks let any password through unless it is typed, since an error on a hidden field could
 * not be corrected. For "typedPassword", three spaces fail the first check, 190 characters pass
 * the second and 191 fail it.
 */
const schema = v.pipe(
  v.object({ way: v.string(), password: v.string(), isTmpPassword: v.boolean() }),
  v.forward(
    v.check((values) => !isTyped(values) || !!values.password.trim(), `${fieldTexts}.validation.password.required`),
    ["password"],
  ),
  v.forward(
    v.check((values) => !isTyped(values) || values.password.length <= 190, `${fieldTexts}.validation.password.max`),
    ["password"],
  ),
);

/** Changes the password of an employee, or invites the employee to set one. */
export function UsersChangePasswordModal() {
  const { t } = useTranslation("users");
  const { data, close } = useCurrentModal<{ item: Employee; isInvite?: boolean }>();
  const { item, isInvite = false } = data;
  const { update } = useUserOperations();
  // Without this permission the choice is not offered, so the way stays at its default
  // "drawnPassword" and the password is submitted as null.
  const canSetPassword = useCan()("users.other.password");
  const methods = useForm({
    mode: "all",
    resolver: formResolver(schema),
    defaultValues: { way: "drawnPassword", password: "", isTmpPassword: false },
  });
  const showsPassword = isTyped({ way: useWatch({ control: methods.control, name: "way" }) });

  useDialogForm(methods, async (values) => {
    // The password is null unless the typed way is selected, even if something was typed before
    // switching back. The flags isInvite and sendChangePasswordEmail are opposites, so each update
    // requests exactly one of the two.
    await update(item.id, {
      password: isTyped(values) ? values.password : null,
      isTmpPassword: values.isTmpPassword,
      isInvite,
      sendChangePasswordEmail: !isInvite,
    });
    close();
  });

  const label = (name: string) => t(`${fieldTexts}.fieldLabel.${name}`);
  return (
    <FormWrapper methods={methods} className="grid gap-5 px-5 pt-1 pb-5">
      <Alert severity="info">{t(`${texts}.informText.${isInvite ? "invite" : "changePassword"}`)}</Alert>
      {canSetPassword && <RadioGroupField fieldName="way" options={passwordModes.map((value) => ({ value, label: label(value) }))} />}
      {showsPassword && <PasswordField name="password" label={label("password")} required isGenerate autoComplete="new-password" />}
      <SwitchField name="isTmpPassword" label={label("isTmpPassword")} />
    </FormWrapper>
  );
}
