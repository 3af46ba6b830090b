/*
 * The form value `newPassword` holds the state of this part of the employee form: "none",
 * `generatedPassword` or "typed". The switch moves it between "none" and `generatedPassword`, the
 * radio buttons choose how the new password is made, and the card derives from it which inputs are
 * shown or disabled. Both components meet only in the form and access contexts, so they have to be
 * rendered inside both.
 */
import Switch from "@mui/material/Switch";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { PasswordField } from "#kit/form/PasswordField.tsx";
import { RadioGroupField } from "#kit/form/RadioGroupField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { DescriptionTooltip } from "#kit/list/DescriptionTooltip.tsx";
import { useFormField } from "#kit/person/form/useFormField.ts";
import { useFormAccess } from "./access.ts";
import { generatedPassword } from "./values.ts";

/** Enables the fields for a new password of an existing employee. Hidden unless the employee is active. */
export function PasswordSwitch() {
  const { t } = useTranslation("users");
  const { isNew } = useFormAccess();
  const { setValue } = useFormContext();
  const [status, newPassword] = useWatch({ name: ["status", "newPassword"] });
  // This is the status in the form, not the saved one: selecting "blocked" hides the switch at
  // once, and `toBody` of the password card then omits the password too.
  if (isNew || status !== "active") return null;
  const label = t("users:components.form.tooltip.resetPassword");
  return (
    <DescriptionTooltip title={label}>
      <Switch
        checked={newPassword !== "none"}
        onChange={(_, isOn) => setValue("newPassword", isOn ? generatedPassword : "none", { shouldDirty: true, shouldValidate: true })}
        slotProps={{ input: { "aria-label": label } }}
      />
    </DescriptionTooltip>
  );
}

export function PasswordCard() {
  const { t } = useTranslation("users");
  const { isNew } = useFormAccess();
  const field = useFormField("users");
  const newPassword = useWatch({ name: "newPassword" });
  // A new employee has no switch, so these fields are usable there only because the initial values
  // start with something other than "none".
  const disabled = newPassword === "none";
  const options = [
    { value: generatedPassword, label: t("users:components.form.fieldLabel.drawnPassword") },
    { value: "typed", label: t("users:components.form.fieldLabel.typedPassword") },
  ];
  return (
    <>
      <RadioGroupField fieldName="newPassword" options={options} disabled={disabled} />
      {newPassword === "typed" && <PasswordField {...field("password")} required autoCompleteOff isGenerate className="md:w-1/2" />}
      <div className="flex flex-col items-start">
        <SwitchField {...field("isTmpPassword")} disabled={disabled} />
        {!isNew && <SwitchField {...field("sendChangePasswordEmail")} disabled={disabled} />}
      </div>
    </>
  );
}
