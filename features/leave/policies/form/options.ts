import { useTranslation } from "react-i18next";

const texts = "leave:components.policy.form.options.label";
const weekdays = ["monday", "tuesday", "wednesday", "thursday", "friday", "saturday", "sunday"];

/** The weekdays as periods have them: from "0", Monday. */
export const leaveWeekdayOptions = weekdays.map((day, place) => ({ label: `${texts}.${day}`, value: String(place) }));

/** Names the choices of a select by the words that all policies have for them. */
export function useLeaveOptions(values: readonly string[]) {
  const { t } = useTranslation("leave");
  return values.map((value) => ({ value, label: t(`${texts}.${value}`) }));
}
