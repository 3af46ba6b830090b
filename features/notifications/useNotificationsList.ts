import { notification } from "#common/records/notification.ts";
import { declareList } from "#core/entity/lists.ts";

/** Loads the user's latest notifications. */
export const useNotificationsList = declareList({
  key: "notifications.list",
  path: "/notifications",
  record: notification,
  paged: true,
  initial: { orderBy: "created_at", orderDir: "desc" },
});
