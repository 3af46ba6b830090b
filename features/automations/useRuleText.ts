/*
 * Puts an archiving rule into words by checking the rule first and then the frequency. A rule by
 * date is not named here: it is whatever remains after the first two checks.
 */
import { useTranslation } from "react-i18next";
import type { AutomationArchivation } from "#common/records/automation.ts";
import { monthNames } from "#core/constants/time.ts";

type Rule = { [M in "rule" | "frequency" | "days" | "months"]?: AutomationArchivation[M] };

/** Returns a function that describes when candidates are archived. */
export function useRuleText() {
  // The second namespace supplies the month names used in yearly rules.
  const { t } = useTranslation(["automations", "core"]);
  return ({ rule, frequency, days, months }: Rule): string => {
    if (rule === "immediately") return t("automations:archivation.text.immediately");
    // The count also selects the plural form, so missing days read as "after 0 days".
    if (rule === "afterTime") return t("automations:archivation.text.afterTime", { count: days ?? 0 });
    if (frequency === "months") return t("automations:archivation.text.months", { day: days ?? 0 });
    // Missing or unknown months give undefined here, which ends in the dash below; monthly rules
    // have returned by now and need no month.
    const month = monthNames[months as keyof typeof monthNames];
    if (frequency !== "years" || !month) return "-";
    return t("automations:archivation.text.years", { date: `${days} ${t(`core:components.daysMonthsPicker.text.${month}`)}` });
  };
}
