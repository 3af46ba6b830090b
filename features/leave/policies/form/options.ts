import { useTranslation } from "react-i18next";

/** Returns options with the labels that all policies share. */
export function useLeaveOptions(values: readonly string[]) {
  const { t } = useTranslation("leave");
  return values.map((value) => ({ value, label: t(`leave:components.policy.form.options.label.${value}`) }));
}
