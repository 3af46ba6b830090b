import Alert from "@mui/material/Alert";
import { Fragment } from "react";
import { useTranslation } from "react-i18next";
import type { LeavePolicyRuleSetting } from "#common/records/leavePolicy.ts";
import { amountOf, ruleOf } from "#common/leaveRequests.ts";
import { roundToHundredths } from "#core/lib/numbers.ts";
import { useScrollIntoView } from "#kit/form/useScrollIntoView.ts";
import type { Balance } from "./useEmployeeLeave.ts";

const texts = "leave.requests:components.form.alert";

/** Emphasizes the numbers in a text, such as "3" or "-2.5". */
const Line = ({ text }: { text: string }) => (
  <p>
    {/* the group in the pattern makes every second part a number */}
    {text
      .split(/(-?\d+(?:[.,]\d+)?)/)
      .map((part, index) => (index % 2 ? <b key={index}>{part}</b> : <Fragment key={index}>{part}</Fragment>))}
  </p>
);

type PreviewProps = {
  balance: Balance;
  days: number;
  isOwn: boolean;
  /** Number of attempts to submit a period without any working day. Each scrolls to the preview. */
  emptyAttempts: number;
};

/** Shows the number of requested days and the remaining balance. */
export function Preview({ balance, days, isOwn, emptyAttempts }: PreviewProps) {
  const { t } = useTranslation("leave");
  const isRefused = emptyAttempts > 0;
  const element = useScrollIntoView([emptyAttempts], !isRefused);
  const remaining = roundToHundredths(balance.daysCount - days);
  const exceedsBalance = remaining < 0 && !ruleOf(balance.policy?.rules, "allowRequestsExceedingBalance");
  if (isRefused)
    return (
      <Alert ref={element} variant="outlined" severity="error">
        {t("leave.requests:components.forms.validation.dayOff")}
      </Alert>
    );
  return (
    <Alert ref={element} variant="outlined" severity={exceedsBalance && isOwn ? "error" : "info"}>
      {exceedsBalance ? (
        t(`${texts}.negativeBalance`)
      ) : (
        <>
          <Line text={t(`${texts}.requestDays`, { count: days })} />
          <Line text={t(`${texts}.balanceDays`, { count: remaining })} />
        </>
      )}
    </Alert>
  );
}

/** Explains why there is no policy to select. */
export function NoPolicy() {
  const { t } = useTranslation("leave");
  return (
    <Alert variant="outlined" severity="info">
      {t(`${texts}.noPolicy`)}
    </Alert>
  );
}

/** Lists the rules that a rejected request breaks. */
export function BrokenRules({ rules }: { rules: LeavePolicyRuleSetting[] }) {
  const { t } = useTranslation(["leave", "core"]);
  return rules.map((rule) => {
    const count = amountOf(rule);
    // "5 days per month": here the count is a number of days, not of months
    const periodCount = rule.name === "maxRequestDaysPerPeriod" ? 1 : count;
    const metric = rule.metric && t(`core:components.dateTime.${rule.metric}s`, { count: periodCount });
    return (
      <Alert key={rule.name} variant="outlined" severity="error">
        {/* the form checks the other rules itself, but a server can report them too */}
        {t([`${texts}.${rule.name}`, `leave.policies:components.rules.list.${rule.name}`], { count, metric })}
      </Alert>
    );
  });
}
