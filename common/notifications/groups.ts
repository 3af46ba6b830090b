import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";

/** Sent when a post is published on a group's wall. */
export const groupPostPublished = declareNotification<{ id: Id; groupName: string }>("posts:group.item.notification.create", {
  translationKey: "groups:notices.post",
  linkTo: ({ id }) => `/groups/${id}`,
  lines: () => [{ text: "message" }],
});
