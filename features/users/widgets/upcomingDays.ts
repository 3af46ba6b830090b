import { user } from "#common/records/user.ts";
import { declareList } from "#core/entity/lists.ts";

/** Where a widget is shown: as a sample in the selection, in a dashboard being edited, or in the dashboard. */
export type WidgetMode = "mock" | "edit" | "view";
export type UpcomingDay = "birthdate" | "anniversary";

/** Employees with upcoming birthdays or anniversaries, by type and widget. A dashboard being edited loads a preview. */
export const useUpcomingDays = declareList({
  key: "users.comingDays",
  record: user,
  relations: ["position"],
  path: (list) => ["users", "widget", ...list.split("/")],
});
