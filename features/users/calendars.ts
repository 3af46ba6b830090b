import { user } from "#common/records/user.ts";
import { declareList } from "#core/entity/lists.ts";
import type { OrderDirection } from "#core/requests/query.ts";

/** Employees for the calendar of birthdays. `updateFilters({ todayBirthDate: [first, last] })` loads those within a period. */
export const useUsersBirthDateCalendar = declareList({
  key: "users.birthdays",
  path: "/users/common",
  record: user,
  delaysReload: true,
});

/** Employees for the calendar of work anniversaries. The filter is `anniversary: [first, last]`. */
export const useUsersAnniversaryCalendar = declareList({
  key: "users.anniversaries",
  path: "/users/common",
  record: user,
  delaysReload: true,
});

const useTimeOff = declareList({
  key: "users.timeOff",
  path: "/users/common",
  record: user,
  relations: ["position", "location.holidays", "timetable"],
  paged: true,
  initial: { orderBy: "first_name", orderDir: "asc" },
});
/** Relations to request, including the leave requests, which the leave feature adds to employees. */
const requestedRelations = ["position", "location", "timetable", "leave_requests"];
const pageSize = 25;

/** Returns employees with the relations that determine their time off. Sorting by another field starts in descending order. */
export function useUsersTimeOffCalendar(options?: Parameters<typeof useTimeOff>[0]) {
  const list = useTimeOff({ relations: requestedRelations, ...options });
  return {
    ...list,
    updateOrder({ field, direction }: { field: string; direction?: OrderDirection }) {
      const isSameField = field === list.orderBy;
      // without a direction, the current one is reversed
      list.updateOrder({ field, direction: direction ?? (isSameField ? undefined : "desc") });
    },
    /** Removes the rows that were added by `loadMore`. */
    restart: () => list.changeRowsPerPage(pageSize),
  };
}

/** An employee in the time-off calendar. */
export type TimeOffEmployee = ReturnType<typeof useTimeOff>["list"][number];
