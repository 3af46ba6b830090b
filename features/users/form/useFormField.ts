import { useTranslation } from "react-i18next";

/** What all fields of the form are given: their place in it, and their words. */
export function useFormField() {
  const { t } = useTranslation("users");
  return (name: string) => ({ name, label: t(`users:components.form.fieldLabel.${name}`), markDirty: true });
}
