import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";

/** Sent when a post is published on the news wall. */
export const postPublished = declareNotification<{ id: Id; userName: string }>("posts:item.notification.create", {
  translationKey: "posts:notices.published",
  linkTo: () => "/posts",
  lines: ({ userName }) => [{ text: "author", values: { author: userName } }],
});
