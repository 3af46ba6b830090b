import type { Id } from "../api.ts";
import { declareNotice } from "../notice.ts";

/** Somebody has written on the news wall. */
export const postPublished = declareNotice<{ id: Id; userName: string }>("posts:item.notification.create", {
  words: "posts:notices.published",
  leadsTo: () => "/posts",
  tells: ({ userName }) => [{ text: "author", values: { author: userName } }],
});
