import { user } from "#common/records/user.ts";
import { declareList } from "#core/entity/lists.ts";

/** Where a widget is shown: as a sample in the selection, in a dashboard being edited, or in the dashboard. */
export type WidgetMode = "mock" | "edit" | "view";
export type UpcomingDay = "birthdate" | "anniversary";

/** Lists that all widgets share while a dashboard is edited. They are also paths, of which one ends with a slash. */
export const previewLists: Record<UpcomingDay, string> = { birthdate: "birthdate-preview/", anniversary: "anniversary-preview" };

/** Employees with upcoming birthdays or anniversaries. Each widget has its own list, such as "birthdate/<widget id>". */
export const useUpcomingDays = declareList({
  key: "users.comingDays",
  record: user,
  relations: ["position"],
  // responses always include it
  requestRelations: [],
  path: (list) => ["users", "widget", ...list.split("/")],
});
