import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { hideLinkTokens } from "#common/linkTokens.ts";
import { message, messageAccount, messageChat, type ChatType, type Message, type MessageAccount } from "#common/records/message.ts";
import { token } from "#common/records/token.ts";
import { user } from "#common/records/user.ts";
import type { Context } from "../../engine/context.ts";
import { isSameEmail } from "../../engine/data/findByEmail.ts";
import { fold } from "../../engine/data/fold.ts";
import { linkRows } from "../../engine/data/links.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Stored } from "../../engine/data/table.ts";
import { canSeeLink } from "../tokens/public.ts";
import { plainPage } from "./plainPage.ts";

/** The correspondent of a chat. Unknown senders have no id. */
export type Correspondent = { type: ChatType; id?: Id; address: string };

const maxNameLength = messageChat.fields.name.max;

/** Reply prefixes of mail programs in several languages; "Re[2]" marks the second reply. */
const replyPrefixes = /^((re|aw|antw|sv|відп|отв|ответ)(\[\d+\])?\.?:\s*)+/iu;

/** Returns the subject without reply prefixes. */
export const topicOf = (subject: string) => subject.replace(/\s+/g, " ").trim().replace(replyPrefixes, "").slice(0, maxNameLength).trim();

export const encodeHtml = (html: string) => Buffer.from(html).toString("base64url");
const decodeHtml = (encoded: string) => Buffer.from(encoded, "base64url").toString();

/** Returns the text and HTML of an email without the links to forms and tests that the user may not see. */
export function withoutSecretLinks({ message: text, messageRaw }: Message, { person, store }: Context) {
  const isSecret = (tokenText: string) => store.find(token, "token = ?", tokenText).some((link) => !canSeeLink(person, link, store));
  const html = messageRaw === null ? "" : decodeHtml(messageRaw);
  const permittedHtml = hideLinkTokens(html, isSecret);
  return { message: hideLinkTokens(text, isSecret), ...(permittedHtml !== html && { messageRaw: encodeHtml(permittedHtml) }) };
}

/** Returns the values of an email to store. The mail loop then sends it. */
export const pendingEmail = (
  { id, address }: Stored<typeof messageChat>,
  { email }: MessageAccount,
  text: string,
  createdById: Id | null,
) => ({
  chatId: id,
  createdById,
  message: text,
  messageRaw: encodeHtml(plainPage(text)),
  messageType: "sent" as const,
  from: email,
  to: address,
  status: "pending" as const,
});

/** Stores the date of each person's latest email in `chattedAt`, for all people of a chat. Does not change `updatedAt`. */
export function updateChattedAt(store: Store, chatId: Id, people = peopleOf(store, chatId)): void {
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

const [maxEmails, maxBytes] = [500, 2_000_000];

/** Checks whether a chat must be continued in a new one: its page loads all emails at once, so their number and size are limited. */
const isFull = (store: Store, { id }: Stored<typeof messageChat>): boolean =>
  store.first(
    `SELECT 1 FROM message WHERE chatId = ? GROUP BY chatId HAVING count(*) >= ? OR sum(octet_length(message) + octet_length(messageRaw)) >= ?`,
    id,
    maxEmails,
    maxBytes,
  ) !== undefined;

const chatsAt = (store: Store, accountId: Id, address: string): Stored<typeof messageChat>[] =>
  store
    .find(messageChat, "accountId = ? AND address_key = ? ORDER BY lastLetterAt DESC", accountId, fold(address))
    .filter((chat) => isSameEmail(chat.address, address));

/** Returns the name of a chat: its subject or, without one, the other person's address. */
const chatNameOf = (subject: string, address: string) => topicOf(subject) || address.slice(0, maxNameLength);

const isAbout = ({ name, address }: Stored<typeof messageChat>, subject: string) =>
  fold(topicOf(name)) === fold(topicOf(chatNameOf(subject, address)));

function peopleIdsOf(store: Store, { id }: Stored<typeof messageChat>): Id[] {
  const { candidates, users } = peopleOf(store, id);
  return [...candidates, ...users];
}

/** Returns the chat with a person about a subject, or creates one. Several people may have the same address. */
function chatAbout(store: Store, accountId: Id, to: Correspondent & { id: Id }, subject: string): Stored<typeof messageChat> {
  adoptChats(store, to);
  const isMatching = (chat: Stored<typeof messageChat>) => isAbout(chat, subject) && peopleIdsOf(store, chat).includes(to.id);
  return (
    chatsAt(store, accountId, to.address).find((chat) => isMatching(chat) && !isFull(store, chat)) ??
    startChat(store, accountId, to, subject)
  );
}

/**
 * Returns the chat for an incoming mail, or creates one. In order of priority: the chat of the email to which it replies, a chat with the
 * sender about the same subject and, only for replies, a chat about the same subject with another person at the sender's address.
 */
export function chatOfMail(
  store: Store,
  accountId: Id,
  sender: Correspondent,
  { subject, repliesTo }: { subject: string; repliesTo: string[] },
): Stored<typeof messageChat> {
  adoptChats(store, sender);
  const repliedChatIds = new Set(
    store
      .all<{ id: Id }>("SELECT chatId AS id FROM message WHERE mailId IN (SELECT value FROM json_each(?))", JSON.stringify(repliesTo))
      .map(({ id }) => id),
  );
  const isReply = repliesTo.length > 0 || replyPrefixes.test(subject.trim());
  const matching = chatsAt(store, accountId, sender.address)
    .filter((chat) => repliedChatIds.has(chat.id) || isAbout(chat, subject))
    .map((chat) => ({ chat, people: peopleIdsOf(store, chat) }))
    // emails of a known sender are not added to a chat whose people were deleted, since no page shows it
    .filter(({ people }) => people.length > 0 || !sender.id);
  const includesSender = (people: Id[]) => (sender.id ? people.includes(sender.id) : people.length === 0);
  const byPriority = [
    ...matching.filter(({ chat }) => repliedChatIds.has(chat.id)),
    ...matching.filter(({ people }) => includesSender(people)),
    ...(isReply ? matching : []),
  ];
  return byPriority.find(({ chat }) => !isFull(store, chat))?.chat ?? startChat(store, accountId, sender, subject);
}

/** Checks whether a chat was assigned to people who only had its address by mistake: they all have another address now. */
function isMisassigned(store: Store, chat: Stored<typeof messageChat>): boolean {
  const { candidates, users } = peopleOf(store, chat.id);
  const addresses = [...candidates.map((id) => store.get(candidate, id)?.email), ...users.map((id) => store.get(user, id)?.email)];
  return addresses.length > 0 && !addresses.some((address) => address && isSameEmail(address, chat.address));
}

/**
 * Assigns the chats of unknown senders with a person's address to this person. A chat that was assigned in this way before (`isTakenOver`)
 * is assigned again if the earlier person only had the address by mistake. Returns the ids of the assigned chats.
 */
export function adoptChats(store: Store, { type, id, address }: Correspondent): Id[] {
  if (!id || type === "unknown") return [];
  const adopted = store
    .find(messageChat, "address_key = ? AND (type = 'unknown' OR isTakenOver)", fold(address))
    .filter((chat) => isSameEmail(chat.address, address) && (chat.type === "unknown" || isMisassigned(store, chat)));
  for (const chat of adopted) {
    const previousPeople = peopleOf(store, chat.id);
    store.update(messageChat, chat.id, { type, isTakenOver: true });
    for (const property of ["candidates", "users"] as const) store.setLinks(messageChat, chat.id, property, property === type ? [id] : []);
    updateChattedAt(store, chat.id, previousPeople);
    updateChattedAt(store, chat.id);
  }
  return adopted.map((chat) => chat.id);
}

export function startChat(
  store: Store,
  accountId: Id,
  { type, id, address }: Correspondent,
  subject: string,
  newId?: Id,
): Stored<typeof messageChat> {
  const chatId = store.insert(messageChat, {
    ...(newId && { id: newId }),
    name: chatNameOf(subject, address),
    type,
    address,
    accountId,
    lastLetterAt: store.now().toISOString(),
  });
  if (id && type !== "unknown") store.addLinks(messageChat, chatId, type, [id]);
  updateChattedAt(store, chatId);
  return store.get(messageChat, chatId)!;
}

/** Saves a mailbox's address in its chats before it is removed, so that they can be reconnected later. */
export const saveFormerMailbox = (store: Store, account: Id): void =>
  void store.run(
    "UPDATE messageChat SET formerMailbox = (SELECT email FROM messageAccount WHERE id = accountId) WHERE accountId = ?",
    account,
  );

/**
 * Reconnects the chats of a mailbox that was removed earlier. Returns whether there were any. Chats without `formerMailbox`, which older
 * versions did not save, are identified by the addresses of their emails.
 */
export const reconnectChats = (store: Store, { id, email }: MessageAccount): boolean =>
  store.all(
    `UPDATE messageChat SET accountId = ?1, formerMailbox = NULL WHERE accountId IS NULL AND iif(formerMailbox IS NULL,
      EXISTS (SELECT 1 FROM message WHERE chatId = messageChat.id AND lower(iif(messageType = 'sent', "from", "to")) = lower(?2)),
      lower(formerMailbox) = lower(?2)) RETURNING id`,
    id,
    email,
  ).length > 0;

/** Adds an email to its chat, which moves to the top. */
export function insertEmail(store: Store, values: Parameters<typeof store.insert<typeof message>>[1] & { chatId: Id }): Id {
  const id = store.insert(message, values);
  touchChat(store, values.chatId);
  return id;
}

export function touchChat(store: Store, chatId: Id): void {
  store.update(messageChat, chatId, { lastLetterAt: store.now().toISOString() });
  updateChattedAt(store, chatId);
}

/** Queues an automatic email in the chat about its subject. Returns false without a mailbox or a text. */
export function composeEmail(
  store: Store,
  accountId: Id,
  to: Correspondent & { id: Id },
  email: { subject: string; text: string; author: Id | null },
): boolean {
  const account = store.get(messageAccount, accountId);
  if (!account || !email.text.trim()) return false;
  store.transaction(() => {
    const chat = chatAbout(store, account.id, to, email.subject);
    insertEmail(store, pendingEmail(chat, account, email.text, email.author));
  });
  return true;
}
