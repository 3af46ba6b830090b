/*
 * Turns the rules of a policy into one full-width line of text per rule, joining the translated
 * name of a rule with its values and their unit.
 */
import { useTranslation } from "react-i18next";
import { ruleValues } from "#common/leavePolicies.ts";
import type { LeavePolicyRuleSetting } from "#common/records/leavePolicy.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { leaveIcons } from "../icons.ts";

const texts = "leave.policies:components.rules";

/** Lists the rules for requests under a policy. */
export function LeavePolicyRulesInfoBox({ rules }: { rules: LeavePolicyRuleSetting[] }) {
  const { t } = useTranslation("leave");
  function describe(rule: LeavePolicyRuleSetting) {
    const { name, metric } = rule;
    const text = t(`${texts}.list.${name}`);
    const values = ruleValues(rule);
    // A rule without values is described by its name alone. This has to come first, since the last
    // return reads `values[0]` and would count NaN for an empty list.
    if (values.length === 0) return text;
    if (name === "allowPartialRequest") return `${text}: ${t(`${texts}.info.${metric}`)} - ${values.join(", ")}`;
    // A rule without a unit counts in days: the values ["5"] and no metric give the key
    // `metric.day` with a count of 5. It is converted to a number because i18next picks the plural
    // form by `count`.
    return `${text}: ${t(`${texts}.metric.${metric ?? "day"}`, { count: Number(values[0]) })}`;
  }
  return (
    <InfoBox
      title={t(`${texts}.title`)}
      listClassName="grid-cols-1"
      list={rules.map((rule) => ({ icon: leaveIcons.rule, tooltip: t(`${texts}.label`), text: describe(rule), disableTruncate: true }))}
    />
  );
}
