import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { readMoment, toDay } from "#kit/text/moments.ts";
import { useLeaveAccrualsHistoryByUser } from "../lists.ts";

/** A day on which a balance under a policy changed. */
export type PastDay = { policyId: Id; day: string };

/** When somebody's balances changed, the newest first, in the days of whoever looks at them. */
export function usePastDays(userId?: Id) {
  const { list, status } = useLeaveAccrualsHistoryByUser(userId);
  const { timezone } = useTimezone();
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
