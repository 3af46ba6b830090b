import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import { dayOf, parseDate } from "#kit/text/dates.ts";
import { useCompanyZone } from "#features/settings/public.ts";
import { useLeaveAccrualsHistoryByUser } from "../lists.ts";

/** A date on which a balance under a policy changed. */
export type PastDay = { policyId: Id; day: string };

/** Returns the dates on which an employee's balances changed, newest first, in the company's time zone. */
export function usePastDays(userId?: Id) {
  const { list, status } = useLeaveAccrualsHistoryByUser(userId);
  const timezone = useCompanyZone();
  const days = useMemo(
    () => list.map(({ policyId, createdAt }): PastDay => ({ policyId, day: dayOf(parseDate(createdAt)!, timezone) })),
    [list, timezone],
  );
  return { days, status };
}
