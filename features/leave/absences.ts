import { leaveRequest } from "#common/records/leaveRequest.ts";
import { declareList } from "#core/entity/lists.ts";

/** Who is away, for calendars: at first oneself. `updateFilters({ todayAbsentDate: [first, last] })` asks for all in these days. */
export const useLeaveCalendarAbsences = declareList({
  key: "leave.absences",
  record: leaveRequest,
  relations: ["policy.type", "user.position"],
  path: "/leave/request",
  waits: true,
  initial: { filters: { itSelf: true } },
});
