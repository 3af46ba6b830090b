import { useTranslation } from "react-i18next";

/** What all fields of a person's form are given: their place in it, and their words. */
export function useFormField(feature: string) {
  const { t } = useTranslation(feature);
  return (name: string) => ({ name, label: t(`${feature}:components.form.fieldLabel.${name}`), markDirty: true });
}
