import { user } from "#common/records/user.ts";
import { declareList } from "#core/entity/lists.ts";
import type { OrderDirection } from "#core/requests/query.ts";

/** Whose birthdays calendars show. `updateFilters({ todayBirthDate: [first, last] })` asks for those in these days. */
export const useUsersBirthDateCalendar = declareList({
  key: "users.birthdays",
  path: "/users/common",
  record: user,
  params: () => ({ card: "birth_date" }),
  waits: true,
});

/** Whose anniversaries of being hired they show: `anniversary: [first, last]`. */
export const useUsersAnniversaryCalendar = declareList({
  key: "users.anniversaries",
  path: "/users/common",
  record: user,
  params: () => ({ card: "hire_date" }),
  waits: true,
});

const useTimeOff = declareList({
  key: "users.timeOff",
  path: "/users/common",
  record: user,
  relations: ["position", "location.holidays", "timetable"],
  paged: true,
  initial: { orderBy: "first_name", orderDir: "asc" },
});
const asked = ["position", "location", "timetable", "leave_requests"];
const pageSize = 25;

/** People with all that tells when they are off. Another field to sort by starts descending. */
export function useUsersTimeOffCalendar(options?: Parameters<typeof useTimeOff>[0]) {
  const list = useTimeOff({ relations: asked, ...options });
  return {
    ...list,
    updateOrder: ({ field, direction }: { field: string; direction?: OrderDirection }) =>
      list.updateOrder({ field, direction: direction ?? (field === list.orderBy ? undefined : "desc") }),
    restart: () => list.changeRowsPerPage(pageSize),
  };
}

/** Somebody in the time-off calendar. */
export type TimeOffEmployee = ReturnType<typeof useTimeOff>["list"][number];
