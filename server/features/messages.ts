/*
 * Serves e-mail chats with candidates and employees over HTTP and connects the mailboxes they run
 * through. Chats, emails and mailbox accounts are described as resources, which the handlers pass
 * to the shared engine for permission checks, reading and writing; the exported feature registers
 * both. A chat joins one account to its correspondent, so sending an email starts from the chat
 * and takes the mailbox from it. Changes to an email touch its chat and are announced as a change
 * of that chat. A mailbox that is connected, or a person who gets an address, can take over chats
 * that already exist.
 */
import type { Id } from "#common/api.ts";
import { candidateChats, userChats } from "#common/records/added/messages.ts";
import { candidate } from "#common/records/candidate.ts";
import { message, messageAccount, messageChat } from "#common/records/message.ts";
import { user } from "#common/records/user.ts";
import { textOf } from "#common/values.ts";
import { userRoute, type Call } from "../engine/call.ts";
import { lossesRoute } from "../engine/losses.ts";
import { findByEmail } from "../engine/data/findByEmail.ts";
import { readField } from "../engine/data/change.ts";
import type { KindExtension } from "../engine/data/kinds.ts";
import { linkRows } from "../engine/data/links.ts";
import { loadVisible } from "../engine/data/load.ts";
import { ResponseBuilder } from "../engine/data/responseBuilder.ts";
import type { Stored } from "../engine/data/table.ts";
import type { Feature } from "../engine/feature.ts";
import type { Filter } from "../engine/filters.ts";
import { idempotent } from "../engine/idempotent.ts";
import { listResponse, changeResponse, getVisible, listFor } from "../engine/records.ts";
import { unprocessable, forbidden, invalidFields } from "../engine/httpError.ts";
import type { Resource, CompletedChange } from "../engine/resource.ts";
import { broadcastChange, change, create, idFromIdempotencyKey, permitted, remove } from "../engine/writing.ts";
import { startConsent, finishConsent, consentReturnRoute } from "./consent/public.ts";
import { broadcastPeople, startMailLoop } from "./messages/mailLoop.ts";
import {
  startChat,
  saveFormerMailbox,
  updateChattedAt,
  pendingEmail,
  peopleOf,
  reconnectChats,
  adoptChats,
  touchChat,
  withoutSecretLinks,
  type Correspondent,
} from "./messages/letters.ts";
import { completeOldEmails } from "./messages/completeOldLetters.ts";
import { canReadChat, canReadEmail, canWriteChat, visibleChats, visibleEmails } from "./messages/permissions.ts";
import { byReadable } from "./users/public.ts";

/**
 * Texts by language. Some are attached to a single field through invalidFields, while noMailbox
 * and readOnly refuse the whole request through unprocessable.
 */
const errorMessages = {
  noAddress: {
    en: "This person has no e-mail address",
    ua: "У цієї людини немає електронної пошти",
    ru: "У этого человека нет электронной почты",
  },
  noMailbox: {
    en: "The mailbox of this chat has been removed",
    ua: "Поштову скриньку цього чату видалено",
    ru: "Почтовый ящик этого чата удален",
  },
  readOnly: {
    en: "This chat can only be read",
    ua: "Цей чат можна лише читати",
    ru: "Этот чат можно только читать",
  },
  lineBreak: {
    en: "A subject stands in one line",
    ua: "Тема має бути в одному рядку",
    ru: "Тема должна быть в одной строке",
  },
};

const unknownSenders: Filter = {
  of: [],
  // Only "true" adds a condition. Any other value, "false" included, returns undefined and so
  // leaves the list unrestricted by this filter. A chat must be absent from both link tables to
  // match. In SQL, NOT IN matches nothing once the subquery yields a NULL, so owner must not be
  // NULL.
  where: ([value]) =>
    value === "true"
      ? {
          // includes chats whose person was deleted, because they appear on no other page
          sql: `id NOT IN (SELECT owner FROM ${linkRows(messageChat, "candidates")}) AND id NOT IN (SELECT owner FROM ${linkRows(messageChat, "users")})`,
          values: [],
        }
      : undefined,
};

const haveChat: Filter = {
  of: ["chattedAt"],
  // Unlike the filter above, this one has two sides: "true" gives "chattedAt IS NOT NULL", and
  // everything else gives "chattedAt IS NULL". The value only picks between fixed texts and is
  // never placed into the SQL itself.
  where: ([value]) => ({ sql: `chattedAt IS ${value === "true" ? "NOT " : ""}NULL`, values: [] }),
  orderBy: "chattedAt",
};

/** Parameters of people lists: with chats, and sorted by the latest email. */
const chatQueries = {
  requestNames: { chats: ["messages", "chats"] },
  sorts: { chattedAt: ["chattedAt"] },
} satisfies Omit<KindExtension, "extension">;

/**
 * Clients see the stored address as a one-element list named email. Since readBody passes on the
 * status alone, the account and address in a PATCH body are dropped without an error.
 */
const chats: Resource<typeof messageChat> = {
  record: messageChat,
  read: canReadChat,
  write: canWriteChat,
  visible: visibleChats,
  included: ["account"],
  // leaves out what only the service needs
  derive: ({ address }) => ({ email: [address], address: undefined, formerMailbox: undefined, isTakenOver: undefined }),
  beforeDeletionOf: { messageAccount: saveFormerMailbox },
  // only the status can be changed
  readBody: ({ status }) => ({ status }),
  sorts: { lastLetterAt: ["lastLetterAt"] },
  filters: { unknown: unknownSenders },
  indexes: [["accountId", "address_key"], ["address"]],
  event: "messages:chats.update",
};

/**
 * Emails have no event of their own. The two hooks at the end make the chat stand in for them, and
 * both rely on the stored change carrying a chatId.
 */
const emails: Resource<typeof message> = {
  record: message,
  read: canReadEmail,
  visible: visibleEmails,
  // An email without a chatId can't be written. If the id has no stored chat, the check gets an
  // empty object, so the decision rests on what canWriteChat allows without any chat properties.
  write: (person, { chatId }, store) => !!chatId && canWriteChat(person, store.get(messageChat, chatId) ?? {}, store),
  included: ["files"],
  derive: withoutSecretLinks,
  indexes: [["status"], ["mailId"]],
  event: false,
  inTransaction: ({ store }, { change: stored }) => touchChat(store, stored!.values.chatId!),
  beforeCommit: (call, { change: stored }) => broadcastChange(call, chats, stored!.values.chatId!),
};

const accounts: Resource<typeof messageAccount> = { record: messageAccount, write: "settings.modules.write", event: false };

/** For permission checks without a particular chat: whether the user can read or write any chats at all. */
const anyChat = {};

function chatListResponse(call: Call) {
  // Someone who may read no chats at all gets an error here, not an empty list.
  if (!canReadChat(call.person, anyChat, call.store)) throw forbidden();
  return listResponse(call, chats, listFor(call, chats, { orderBy: "lastLetterAt", descending: true }));
}

/** Responds with a chat and all data that its page shows. */
function chatResponse(call: Call, id: Id) {
  const { store } = call;
  const response = new ResponseBuilder(call);
  const found = getVisible(call, chats, id);
  // the page shows emails in the order of the response
  const chatEmails = store.find(message, "chatId = ? ORDER BY createdAt, _row", id);
  response.add(emails, chatEmails);
  response.add(chats, [found], ["candidates", "users"]);
  // Must follow the adding of the chat, which creates the entry that is extended here. The ids
  // keep the order of the query, with _row deciding between emails of the same createdAt.
  response.data.messageChat![id]!.messages = chatEmails.map((email) => email.id);
  const people = peopleOf(store, id);
  const relations = ["gender", "contacts", "skillsRanges", "files", "chats"];
  // Each kind is paired with its own ids, because candidates and users are loaded through
  // different definitions.
  for (const [kind, ids] of [[candidate.kind, people.candidates] as const, [user.kind, people.users] as const]) {
    const definition = store.kinds.get(kind)!;
    response.add(definition, loadVisible(call, definition, ids), relations);
  }
  return response.envelope(id);
}

/** Reads the correspondent of a new chat: a candidate or an employee whom the user may see. */
function readCorrespondent(call: Call): Correspondent {
  const { body, store } = call;
  // Employees take precedence: with users ["u1"] and candidates ["c1"] the result is u1 and the
  // candidate is ignored. An empty users list falls through to candidates.
  const isEmployee = Array.isArray(body.users) && body.users.length > 0;
  const [type, property] = isEmployee ? (["users", "user"] as const) : (["candidates", "candidate"] as const);
  // Anything but a list counts as empty and ends in "required" below.
  const ids = Array.isArray(body[type]) ? body[type].map(textOf) : [];
  const [id] = ids;
  if (!id) throw invalidFields({ [property]: "required" });
  const [found] = loadVisible(call, store.kinds.get(property)!, [id]);
  // A chat starts with exactly one correspondent, so two ids are refused even if the first was
  // found. A person the user may not see gets the same answer as one who doesn't exist.
  if (!found || ids.length > 1) throw invalidFields({ [property]: "unknown" });
  if (!found.email) throw invalidFields({ [property]: errorMessages.noAddress });
  return { type, id, address: found.email as string };
}

function createChat(call: Call) {
  const { store, body, person } = call;
  // A first check without chat details. It is repeated below once the type of the correspondent is
  // known, because the permission can depend on it.
  if (!canWriteChat(person, anyChat, store)) throw forbidden();
  const name = readField("name", messageChat.fields.name, body.name);
  // The name serves as the subject, and a line break would end that header line in an email.
  if (/[\r\n]/.test(name)) throw invalidFields({ name: errorMessages.lineBreak });
  const account = store.get(messageAccount, textOf(body.account_id));
  if (!account) throw invalidFields({ account_id: body.account_id ? "unknown" : "required" });
  const to = readCorrespondent(call);
  if (!canWriteChat(person, { type: to.type }, store)) throw forbidden();
  const newId = idFromIdempotencyKey(call, chats);
  // A request repeated with the same key gets the existing chat, with no second chat and no
  // further events. Without a key there is no newId and this step is skipped.
  const isRepeatedRequest = newId && store.get(messageChat, newId);
  if (isRepeatedRequest) return chatResponse(call, newId);
  const { id } = store.transaction(() => startChat(store, account.id, to, name, newId));
  // Events go out only after the transaction has finished, so pages that reload find the new chat.
  broadcastChange(call, chats, id);
  broadcastPeople(call, peopleOf(store, id));
  return chatResponse(call, id);
}

function removeChat(call: Call) {
  // Read before the removal, because the people are looked up through the chat and are still
  // needed afterwards.
  const people = peopleOf(call.store, permitted(call, chats).id);
  return call.store.transaction(() => {
    const response = remove(call, chats);
    // Runs after the removal, so that it works on the store without this chat. Sharing the
    // transaction means that a failure here also undoes the removal.
    updateChattedAt(call.store, call.params.id!, people);
    broadcastPeople(call, people);
    return response;
  });
}

/** The chat determines the sender and the recipient. If the request names them too, they must match. */
function checkParticipants({ store, body }: Call, chat: Stored<typeof messageChat>): void {
  const { candidates, users } = peopleOf(store, chat.id);
  // Maps each optional request property to the ids it may have. If the chat belongs to candidate
  // c1, a candidate_id of "c2" is refused as "unknown", while a missing or empty one is skipped.
  const participants = { account_id: [chat.accountId], candidate_id: candidates, user_id: users };
  for (const [property, ids] of Object.entries(participants))
    if (body[property] && !ids.includes(textOf(body[property]))) throw invalidFields({ [property]: "unknown" });
  // Both parts are needed: an archived chat that still has one linked person (1 + 0) stays
  // writable, and so does one without people that isn't archived.
  const isPersonDeleted = chat.status === "archived" && candidates.length + users.length === 0;
  if (chat.type === "unknown" || isPersonDeleted) throw unprocessable(errorMessages.readOnly);
}

function sendEmail(call: Call) {
  const { store, body } = call;
  const id = textOf(body.chat_id);
  if (!id) throw invalidFields({ chat_id: "required" });
  // The id comes from the body, since this route has no id in its path.
  const chat = permitted(call, chats, { id });
  const account = chat.accountId && store.get(messageAccount, chat.accountId);
  if (!account) throw unprocessable(errorMessages.noMailbox);
  checkParticipants(call, chat);
  // Trimming comes first, so a message of spaces alone is validated as an empty one.
  const text = readField("message", message.fields.message, textOf(body.message).trim());
  return changeResponse(
    call,
    emails,
    create(call, emails, { ...pendingEmail(chat, account, text, call.person.id), files: body.files ?? [] }),
  );
}

function startMailboxConsent(call: Call) {
  if (!call.person.can("settings.modules.write")) throw forbidden();
  return { data: startConsent(call, "mail") };
}

/** Connects the user's mailbox after they gave their consent. An existing one is left unchanged. */
function connectMailbox(call: Call) {
  const { service, store, tenant } = call;
  const email = finishConsent(call, "mail");
  // A mailbox is created only if none has this address, so connecting it twice yields the same id.
  const id = findByEmail(store, messageAccount, email)[0]?.id ?? create(call, accounts, { email });
  // Also runs for a mailbox that already existed, whose chats may still need reconnecting.
  const hasReconnectedChats = reconnectChats(store, store.get(messageAccount, id)!);
  // a single event without an id reloads the lists of open pages, since thousands of chats may have changed
  if (hasReconnectedChats)
    service.events.send(tenant, "messages:chats.update", { data: {} }, (person) => canReadChat(person, anyChat, store));
  return changeResponse(call, accounts, id);
}

/** When a person gets an address, earlier emails from it are assigned to them. */
const adoptEarlierChats =
  (type: "candidates" | "users") =>
  (call: Call, { id, change: stored }: CompletedChange): void => {
    // Without a stored change or an address in it there is nothing to match, so no chats are
    // adopted.
    const address = stored?.values.email;
    if (!address) return;
    for (const chat of adoptChats(call.store, { type, id, address: String(address) })) broadcastChange(call, chats, chat);
  };

/**
 * The two extensions differ in that the chat filter for users is wrapped by byReadable. Adoption
 * runs inside the transaction that changes the person. Connecting a mailbox by POST is wrapped in
 * idempotent, whereas createChat recognises repeated requests itself.
 */
export const messages: Feature = {
  kinds: [chats, emails, accounts],
  extensions: [
    { extension: candidateChats, ...chatQueries, filters: { haveChat }, inTransaction: adoptEarlierChats("candidates") },
    { extension: userChats, ...chatQueries, filters: { haveChat: byReadable(haveChat) }, inTransaction: adoptEarlierChats("users") },
  ],
  routes: [
    userRoute("GET", "/messages/accounts", (call) => listResponse(call, accounts)),
    userRoute("POST", "/messages/accounts", idempotent(connectMailbox)),
    consentReturnRoute("mail", connectMailbox),
    userRoute("DELETE", "/messages/accounts/:id", (call) => remove(call, accounts)),
    userRoute("GET", "/messages/google/auth-url", startMailboxConsent),
    userRoute("GET", "/messages/chats", chatListResponse),
    userRoute("GET", "/messages/chats/:id", (call) => chatResponse(call, call.params.id!)),
    userRoute("POST", "/messages/chats", createChat),
    userRoute("PATCH", "/messages/chats/:id", (call) => changeResponse(call, chats, change(call, chats))),
    userRoute("DELETE", "/messages/chats/:id", removeChat),
    lossesRoute("/messages/chats", chats),
    userRoute("POST", "/messages", sendEmail),
  ],
  // converts emails that older versions stored as HTML fragments
  jobs: { "messages.wholeLetters": completeOldEmails },
  start: startMailLoop,
};
