import type { Id } from "#common/api.ts";
import { message, messageAccount, messageChat, type ChatType, type MessageAccount } from "#common/records/message.ts";
import { fold } from "../../engine/data/fold.ts";
import { linkRows } from "../../engine/data/links.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Stored } from "../../engine/data/table.ts";
import { plainPage } from "./plainPage.ts";

/** Somebody with whom the company writes; a stranger has no id. */
export type Correspondent = { type: ChatType; id?: Id; address: string };

const longest = messageChat.fields.name.max;

/** What a letter is about, without the marks of an answer. */
export const topicOf = (subject: string) =>
  subject
    .replace(/\s+/g, " ")
    .trim()
    .replace(/^(re:\s*)+/i, "")
    .slice(0, longest)
    .trim();

export const encoded = (html: string) => Buffer.from(html).toString("base64url");

/** An own letter as it is stored; it leaves by itself. */
export const ownLetter = ({ id, address }: Stored<typeof messageChat>, { email }: MessageAccount, text: string) => ({
  chatId: id,
  message: text,
  messageRaw: encoded(plainPage(text)),
  messageType: "sent" as const,
  from: email,
  to: address,
  status: "pending" as const,
});

/** Tells people's records when the latest letter came or went; these do not count as changed by that. */
export function noteLatest(store: Store, chatId: Id, people = peopleOf(store, chatId)): void {
  for (const [type, kind, ids] of [
    ["candidates", "candidate", people.candidates],
    ["users", "user", people.users],
  ] as const)
    for (const id of ids)
      store.run(
        `UPDATE ${kind} SET chattedAt = (SELECT max(lastLetterAt) FROM ${linkRows(messageChat, type)} JOIN messageChat ON messageChat.id = owner
          WHERE linked = ${kind}.id) WHERE id = ?`,
        id,
      );
}

export const peopleOf = (store: Store, chatId: Id) => ({
  candidates: store.getLinks(messageChat, chatId, "candidates"),
  users: store.getLinks(messageChat, chatId, "users"),
});

/** All letters of a chat come to its page at once. Whoever sends without end begins another one. */
const isFull = (store: Store, { id }: Stored<typeof messageChat>): boolean =>
  store.first(
    `SELECT 1 FROM message WHERE chatId = ? GROUP BY chatId HAVING count(*) >= 500 OR sum(octet_length(message) + octet_length(messageRaw)) >= 2000000`,
    id,
  ) !== undefined;

/** The chat of a mailbox with somebody about something, as long as it has room. */
export function findChat(store: Store, accountId: Id, address: string, subject: string): Stored<typeof messageChat> | undefined {
  const found = "accountId = ? AND address_key = ? ORDER BY lastLetterAt DESC";
  const topic = fold(topicOf(subject));
  return store
    .find(messageChat, found, accountId, fold(address))
    .find((chat) => fold(topicOf(chat.name)) === topic && !isFull(store, chat));
}

export function beginChat(
  store: Store,
  accountId: Id,
  { type, id, address }: Correspondent,
  subject: string,
  newId?: Id,
): Stored<typeof messageChat> {
  const chatId = store.insert(messageChat, {
    ...(newId && { id: newId }),
    // a letter without a subject goes by who sent it
    name: topicOf(subject) || address.slice(0, longest),
    type,
    address,
    accountId,
    lastLetterAt: store.now().toISOString(),
  });
  if (id && type !== "unknown") store.addLinks(messageChat, chatId, type, [id]);
  noteLatest(store, chatId);
  return store.get(messageChat, chatId)!;
}

/** Puts a letter into its chat, which comes first by that. */
export function addLetter(store: Store, values: Parameters<typeof store.insert<typeof message>>[1] & { chatId: Id }): Id {
  const id = store.insert(message, values);
  touchChat(store, values.chatId);
  return id;
}

export function touchChat(store: Store, chatId: Id): void {
  store.update(messageChat, chatId, { lastLetterAt: store.now().toISOString() });
  noteLatest(store, chatId);
}

/** Writes to somebody from a mailbox by itself, in the chat about that, and tells whether there is such a mailbox. */
export function writeLetter(store: Store, accountId: Id, to: Correspondent, subject: string, text: string): boolean {
  const account = store.get(messageAccount, accountId);
  if (!account || !text.trim()) return false;
  store.transaction(() => {
    const chat = findChat(store, account.id, to.address, subject) ?? beginChat(store, account.id, to, subject);
    addLetter(store, ownLetter(chat, account, text));
  });
  return true;
}
