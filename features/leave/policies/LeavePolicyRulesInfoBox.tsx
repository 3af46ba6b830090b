import { useTranslation } from "react-i18next";
import type { LeavePolicyRuleSetting } from "#common/records/leavePolicy.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { leaveIcons } from "../icons.ts";

const texts = "leave.policies:components.rules";

/** Lists the rules for requests under a policy. */
export function LeavePolicyRulesInfoBox({ rules }: { rules: LeavePolicyRuleSetting[] }) {
  const { t } = useTranslation("leave");
  function describe({ name, metric, value }: LeavePolicyRuleSetting) {
    const rule = t(`${texts}.list.${name}`);
    if (!value.length) return rule;
    if (name === "allowPartialRequest") return `${rule}: ${t(`${texts}.info.${metric}`)} - ${value.join(", ")}`;
    return `${rule}: ${t(`${texts}.metric.${metric ?? "day"}`, { count: Number(value[0]) })}`;
  }
  return (
    <InfoBox
      title={t(`${texts}.title`)}
      listClassName="grid-cols-1"
      list={rules.map((rule) => ({ icon: leaveIcons.rule, tooltip: t(`${texts}.label`), text: describe(rule), disableTruncate: true }))}
    />
  );
}
