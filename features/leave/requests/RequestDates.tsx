/*
 * Formats a request's period as two dates, or as one date followed by an amount when both ends are
 * the same day.
 */
import type { LeaveRequest } from "#common/records/leaveRequest.ts";
import { DateText } from "#kit/text/DateText.tsx";
import { DurationText } from "#kit/text/DurationText.tsx";
import { leaveAmountOf } from "../leaveAmount.ts";

type RequestPeriod = Pick<LeaveRequest, "startDate" | "endDate" | "value" | "daysCount">;

/** Shows the period of a request, and for a single day the requested part. */
export function RequestDates(request: RequestPeriod) {
  const { startDate, endDate, value } = request;
  // A longer period shows neither `value` nor `daysCount`. The dash stays with the first date, so
  // a line can break only after it.
  if (startDate !== endDate)
    return (
      <>
        <span className="whitespace-nowrap">
          <DateText value={startDate} /> -
        </span>{" "}
        <span className="whitespace-nowrap">
          <DateText value={endDate} />
        </span>
      </>
    );
  // Start and end are equal here, so the day count is fixed at 1.
  return (
    <>
      <DateText value={startDate} />, <DurationText {...leaveAmountOf({ value, daysCount: 1 })} disableFloor />
    </>
  );
}
