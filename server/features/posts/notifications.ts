/*
 * Routes the announcement of a new post by its wall. Another wall gets the post through its own
 * `notify`; the news wall uses the notifier and the chat below.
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

const postNotifier = createNotifier(postPublished, (_, { person }) => person.can("posts.module.read"));

/**
 * One object both declares the settings and looks them up when a post is sent, so the two uses
 * cannot drift apart.
 */
const chatKeys = { enabled: "posts.discord.notifications.createPost", webhook: "posts.discord.webhook.url" };
export const chatOfPosts = chatSettings(chatKeys);

const messageText = { en: "New publication by {name}", ua: "Нова публікація, автор: {name}", ru: "Новая публикация, автор: {name}" };

/** Notifies the readers of a wall about a new post, and the company's chat about one on the news wall. */
export function notifyOfPost(call: Call, id: Id): void {
  const record = call.store.get(post, id)!;
  // undefined for the news wall
  const target = wallOf(record);
  // Returning here keeps posts of other walls, which may have fewer readers, out of the company's
  // chat.
  if (target) return target.wall.notify(call, record, target.id);
  const name = nameOfUser(call.store, call.person.id);
  postNotifier.sendToAll(call, { id, userName: name });
  // The text is passed as a function, so it is built only if `notifyChat` calls it.
  notifyChat(call, chatKeys, () => translate(call.language, messageText, { name }));
}
