import { leaveRequest } from "#common/records/leaveRequest.ts";
import { declareList } from "#core/entity/lists.ts";

/**
 * Loads absences for calendars, by default the user's own. After `updateFilters({ todayAbsentDate: [first, last] })`, it loads the absences
 * of everybody in that period.
 */
export const useLeaveCalendarAbsences = declareList({
  key: "leave.absences",
  record: leaveRequest,
  relations: ["policy.type", "user.position"],
  path: "/leave/request",
  delaysReload: true,
  initial: { filters: { itSelf: true } },
});
