/*
 * Announces a new post on the news wall, first to users and then to the company's chat. A post
 * that `wallOf` assigns to another wall returns before both steps.
 */
import type { Id } from "#common/api.ts";
import { postPublished } from "#common/notifications/posts.ts";
import { post } from "#common/records/post.ts";
import type { Call } from "../../engine/call.ts";
import { chatSettings, notifyChat } from "../../engine/chat.ts";
import { translate } from "../../engine/messages/index.ts";
import { createNotifier } from "../../engine/notifications.ts";
import { nameOfUser } from "../people/public.ts";
import { wallOf } from "./walls.ts";

/**
 * Asks for the same permission as `canReadPost` does on the news wall, so that nobody hears of a
 * post they cannot open.
 */
const published = createNotifier(postPublished, (_, { person }) => person.can("posts.module.read"));

const chatKeys = { isWanted: "posts.discord.notifications.createPost", webhook: "posts.discord.webhook.url" };
export const chatOfPosts = chatSettings(chatKeys);

const line = { en: "New publication by {name}", ua: "Нова публікація, автор: {name}", ru: "Новая публикация, автор: {name}" };

/** Notifies the readers of a wall about a new post, and the company's chat about one on the news wall. */
export function notifyOfPost(call: Call, id: Id): void {
  const record = call.store.get(post, id)!;
  const place = wallOf(record);
  if (place) return place.wall.tell(call, record, place.id);
  // The caller is the author here, because `check` in the posts resource sets `userId` to the
  // caller for new posts.
  const name = nameOfUser(call.store, call.person.id);
  published.sendToAll(call, { id, userName: name });
  notifyChat(call, chatKeys, () => translate(call.language, line, { name }));
}
