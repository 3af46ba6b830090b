import { useTranslation } from "react-i18next";

/** Names the choices of a select by the words that all policies have for them. */
export function useLeaveOptions(values: readonly string[]) {
  const { t } = useTranslation("leave");
  return values.map((value) => ({ value, label: t(`leave:components.policy.form.options.label.${value}`) }));
}
