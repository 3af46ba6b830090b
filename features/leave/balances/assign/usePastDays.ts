import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import { readMoment, toDay } from "#kit/text/moments.ts";
import { useCompanyZone } from "../../companyDay.ts";
import { useLeaveAccrualsHistoryByUser } from "../lists.ts";

/** A day on which a balance under a policy changed. */
export type PastDay = { policyId: Id; day: string };

/** When somebody's balances changed, the newest first, in the days of the company. */
export function usePastDays(userId?: Id) {
  const { list, status } = useLeaveAccrualsHistoryByUser(userId);
  const timezone = useCompanyZone();
  const days = useMemo(
    () =>
      list.map(({ policyId, createdAt }): PastDay => {
        const { time } = toDay(readMoment(createdAt)!, timezone);
        return { policyId, day: new Date(time).toISOString().slice(0, 10) };
      }),
    [list, timezone],
  );
  return { days, status };
}
