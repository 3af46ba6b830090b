import { notification } from "#common/records/notification.ts";
import { declareList } from "#core/entity/lists.ts";

/** The newest notices of the signed-in user. */
export const useNotificationsList = declareList({
  key: "notifications.list",
  path: "/notifications",
  record: notification,
  paged: true,
  initial: { orderBy: "created_at", orderDir: "desc" },
});
