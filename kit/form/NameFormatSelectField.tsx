/*
 * Offers two name orders as a select bound to the form field formatName. The caller supplies the
 * value to store for each order.
 */
import { useTranslation } from "react-i18next";
import { InputSelectField } from "./InputSelectField.tsx";

const texts = "core:components.form.nameFormat";

type NameFormatSelectFieldProps = { format: { lastFirstMiddle: string; firstMiddleLast: string }; disabled?: boolean };

export function NameFormatSelectField({ format, disabled }: NameFormatSelectFieldProps) {
  const { t } = useTranslation("core");
  // Each key picks both the stored value and its translated label, so the two cannot get mixed up.
  const options = (["lastFirstMiddle", "firstMiddleLast"] as const).map((order) => ({
    value: format[order],
    label: t(`${texts}.${order}`),
  }));
  return <InputSelectField name="formatName" label={t(`${texts}.label`)} options={options} disabled={disabled} />;
}
