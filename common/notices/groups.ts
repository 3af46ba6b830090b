import type { Id } from "../api.ts";
import { declareNotice } from "../notice.ts";

/** Somebody has written on the wall of a group. */
export const groupPostPublished = declareNotice<{ id: Id; groupName: string }>("posts:group.item.notification.create", {
  words: "groups:notices.post",
  leadsTo: ({ id }) => `/groups/${id}`,
  tells: () => [{ text: "message" }],
});
