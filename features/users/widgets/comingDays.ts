import { user } from "#common/records/user.ts";
import { declareList } from "#core/entity/lists.ts";

/** What the dashboard shows: a sample to choose by, a panel that is being put together, or the panel itself. */
export type WidgetMode = "mock" | "edit" | "view";
export type UpcomingDay = "birthdate" | "anniversary";

/** The people whose days come next, by the day and the widget that shows them; a panel that is being put together has a preview. */
export const useUpcomingDays = declareList({
  key: "users.comingDays",
  record: user,
  relations: ["position"],
  path: (list) => ["users", "widget", ...list.split("/")],
});
