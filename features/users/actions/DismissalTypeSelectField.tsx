/*
 * Turns the shared list of dismissal types into the options of a select field. Each label is
 * looked up by the type's own value, so adding a type also requires a translation under that key.
 */
import type { ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import { dismissalTypes } from "#common/records/user.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";

type DismissalTypeSelectFieldProps = Omit<ComponentProps<typeof InputSelectField>, "options">;

/** Selects the reason for a dismissal. */
export function DismissalTypeSelectField({ required = true, ...props }: DismissalTypeSelectFieldProps) {
  const { t } = useTranslation("users");
  const options = dismissalTypes.map((value) => ({ value, label: t(`users:components.dismissalTypeSelectField.label.${value}`) }));
  return <InputSelectField {...props} required={required} options={options} />;
}
