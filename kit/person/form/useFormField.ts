import { useTranslation } from "react-i18next";

/** Returns the common props of fields in a person's form: path and label. */
export function useFormField(feature: string) {
  const { t } = useTranslation(feature);
  return (name: string) => ({ name, label: t(`${feature}:components.form.fieldLabel.${name}`), markDirty: true });
}
