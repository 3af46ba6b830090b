/*
 * Previews the result of the change that is being entered. A change for today is added up locally,
 * while one for another day is requested after a short pause in the input. Each response is stored
 * with the key of the values it was requested for, so a response for other values is not shown as
 * the result.
 */
import Alert from "@mui/material/Alert";
import { useState } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { LeaveAccrual } from "#common/records/leaveBalance.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { toDay } from "#kit/form/day.ts";
import { DurationText } from "#kit/text/DurationText.tsx";
import { useBalanceRequests } from "../requests.ts";
import { signedChange, type ChangeValues } from "./rules.ts";

/** Debounce of the request, in milliseconds. */
const debounce = 300;

type PreviewProps = { balance: Pick<LeaveAccrual, "id" | "daysCount">; today: string };

/** Shows the balance after the change. If the change applies to an earlier date, the service calculates it. */
export function BalancePreview({ balance: { id, daysCount }, today }: PreviewProps) {
  const { t } = useTranslation("leave");
  const { calculateBalance } = useBalanceRequests();
  const [action, enteredChange, date] = useWatch<ChangeValues, ["action", "change", "changeDate"]>({
    name: ["action", "change", "changeDate"],
  });
  const change = signedChange({ action, change: enteredChange });
  const changeDate = toDay(date);
  // An empty date counts as today, so the sum is computed without a request.
  const isToday = !changeDate || changeDate === today;
  /** Identifies the entered values; undefined if no request is needed. */
  const requestKey = change && !isToday ? JSON.stringify([id, change, changeDate, daysCount]) : undefined;
  // An undefined `balance` in here means that the calculation failed; while no response has
  // arrived, the keys don't match.
  const [calculated, setCalculated] = useState<{ requestKey: string; balance: number | undefined }>();

  useEffectOn(() => {
    // The key includes `daysCount`, so a balance that changes in the meantime is calculated again.
    if (!requestKey) return undefined;
    const timer = setTimeout(
      async () => setCalculated({ requestKey, balance: await calculateBalance({ id, change, changeDate }) }),
      debounce,
    );
    // Stops a request that is still waiting, but not one that has been sent.
    return () => clearTimeout(timer);
  }, [requestKey]);

  if (!change) return null;
  // A balance of 6.5 and a change of -2 give 4.5.
  let balance: number | undefined = daysCount + change;
  if (requestKey) {
    const hasResponse = calculated?.requestKey === requestKey;
    const isFailed = hasResponse && calculated.balance === undefined;
    if (isFailed) return null;
    // Undefined shows the spinner in place of the number.
    balance = hasResponse ? calculated.balance : undefined;
  }
  return (
    <Alert severity="info" action={balance === undefined && <Spinner />}>
      {t("leave:modals.policyAccruals.alert.balance")}
      {": "}
      <b className="font-semibold">{balance !== undefined && <DurationText days={balance} disableFloor />}</b>
    </Alert>
  );
}
