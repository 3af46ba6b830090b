import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";

/** Somebody has written on the wall of a group. */
export const groupPostPublished = declareNotification<{ id: Id; groupName: string }>("posts:group.item.notification.create", {
  words: "groups:notices.post",
  leadsTo: ({ id }) => `/groups/${id}`,
  tells: () => [{ text: "message" }],
});
