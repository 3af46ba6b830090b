import type { Id } from "#common/api.ts";
import { candidateChats, userChats } from "#common/records/added/messages.ts";
import { candidate } from "#common/records/candidate.ts";
import { message, messageAccount, messageChat } from "#common/records/message.ts";
import { user } from "#common/records/user.ts";
import { textOf } from "#common/values.ts";
import { signedIn, type Call } from "../engine/call.ts";
import { lossesRoute } from "../engine/losses.ts";
import { findByAddress } from "../engine/data/addresses.ts";
import { readOne } from "../engine/data/change.ts";
import type { KindExtension } from "../engine/data/kinds.ts";
import { linkRows } from "../engine/data/links.ts";
import { loadVisible } from "../engine/data/load.ts";
import { ResponseBuilder } from "../engine/data/reply.ts";
import type { Stored } from "../engine/data/table.ts";
import type { Feature } from "../engine/feature.ts";
import type { Filter } from "../engine/filters.ts";
import { once } from "../engine/once.ts";
import { answerList, answerWritten, existing, listFor } from "../engine/records.ts";
import { broken, forbidden, invalid } from "../engine/refusal.ts";
import type { Resource, Written } from "../engine/resource.ts";
import { broadcastChange, change, create, idOfAttempt, permitted, remove } from "../engine/writing.ts";
import { startConsent, finishConsent } from "./consent/public.ts";
import { broadcastPeople, mailRound } from "./messages/round.ts";
import {
  startChat,
  keepMailbox,
  noteLatest,
  sentEmail,
  peopleOf,
  reconnectChats,
  adoptChats,
  touchChat,
  type Correspondent,
} from "./messages/letters.ts";
import { wholeLetters } from "./messages/older.ts";
import { canReadChat, canReadEmail, canWriteChat, visibleChats, visibleEmails } from "./messages/permissions.ts";

const refusals = {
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
  nobody: {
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

const strangers: Filter = {
  of: [],
  where: ([value]) =>
    value === "true"
      ? {
          // a chat whose person was deleted appears on no other page
          sql: `id NOT IN (SELECT owner FROM ${linkRows(messageChat, "candidates")}) AND id NOT IN (SELECT owner FROM ${linkRows(messageChat, "users")})`,
          values: [],
        }
      : undefined,
};

/** Sorts people by their latest letter, newest first. */
const byChats = {
  asked: { chats: ["messages", "chats"] },
  sorts: { chattedAt: ["chattedAt"] },
  filters: {
    haveChat: { of: ["chattedAt"], where: ([value]) => ({ sql: `chattedAt IS ${value === "true" ? "NOT " : ""}NULL`, values: [] }) },
  },
} satisfies Omit<KindExtension, "adds">;

const chats: Resource<typeof messageChat> = {
  record: messageChat,
  read: canReadChat,
  write: canWriteChat,
  visible: visibleChats,
  brings: ["account"],
  derive: ({ address }) => ({ email: [address], formerMailbox: undefined, isTakenOver: undefined }),
  beforeDeletionOf: { messageAccount: keepMailbox },
  // the subject and the correspondent cannot be changed
  readBody: ({ status }) => ({ status }),
  sorts: { lastLetterAt: ["lastLetterAt"] },
  filters: { unknown: strangers },
  indexes: [["accountId", "address_key"], ["address"]],
  event: "messages:chats.update",
};

const letters: Resource<typeof message> = {
  record: message,
  read: canReadEmail,
  visible: visibleEmails,
  write: (person, { chatId }, store) => !!chatId && canWriteChat(person, store.get(messageChat, chatId) ?? {}, store),
  brings: ["files"],
  indexes: [["status"], ["mailId"]],
  event: false,
  alongside: ({ store }, { change: stored }) => touchChat(store, stored!.values.chatId!),
  afterwards: (call, { change: stored }) => broadcastChange(call, chats, stored!.values.chatId!),
};

const accounts: Resource<typeof messageAccount> = { record: messageAccount, write: "settings.modules.write", event: false };

function answerChats(call: Call) {
  if (!canReadChat(call.person, {}, call.store)) throw forbidden();
  return answerList(call, chats, listFor(call, chats, { orderBy: "lastLetterAt", descending: true }));
}

/** Responds with a chat and all data that its page shows. */
function answerChat(call: Call, id: Id) {
  const { store } = call;
  const reply = new ResponseBuilder(call);
  const found = existing(call, chats, id);
  // the page shows letters in the order of the response
  const written = store.find(message, "chatId = ? ORDER BY createdAt, _row", id);
  reply.add(letters, written);
  reply.add(chats, [found], ["candidates", "users"]);
  reply.data.messageChat![id]!.messages = written.map((letter) => letter.id);
  const people = peopleOf(store, id);
  const relations = ["gender", "contacts", "skillsRanges", "files", "chats"];
  for (const [kind, ids] of [[candidate.kind, people.candidates] as const, [user.kind, people.users] as const]) {
    const known = store.kinds.get(kind)!;
    reply.add(known, loadVisible(call, known, ids), relations);
  }
  return reply.envelope(id);
}

/** Reads the correspondent of a new chat: a candidate or an employee whom the user may see. */
function readCorrespondent(call: Call): Correspondent {
  const { body, store } = call;
  const [type, property] =
    Array.isArray(body.users) && body.users.length > 0 ? (["users", "user"] as const) : (["candidates", "candidate"] as const);
  const sent = body[type];
  const [id] = Array.isArray(sent) ? sent.map(textOf) : [];
  if (!id) throw invalid({ [property]: "required" });
  const [found] = loadVisible(call, store.kinds.get(property)!, [id]);
  if (!found || (Array.isArray(sent) && sent.length > 1)) throw invalid({ [property]: "unknown" });
  if (!found.email) throw invalid({ [property]: refusals.noAddress });
  return { type, id, address: found.email as string };
}

function begin(call: Call) {
  const { store, body, person } = call;
  if (!canWriteChat(person, {}, store)) throw forbidden();
  const name = readOne("name", messageChat.fields.name, body.name);
  if (/[\r\n]/.test(name)) throw invalid({ name: refusals.lineBreak });
  const account = store.get(messageAccount, textOf(body.account_id));
  if (!account) throw invalid({ account_id: body.account_id ? "unknown" : "required" });
  const to = readCorrespondent(call);
  if (!canWriteChat(person, { type: to.type }, store)) throw forbidden();
  const newId = idOfAttempt(call, chats);
  if (newId && store.get(messageChat, newId)) return answerChat(call, newId);
  const { id } = store.transaction(() => startChat(store, account.id, to, name, newId));
  broadcastChange(call, chats, id);
  broadcastPeople(call, peopleOf(store, id));
  return answerChat(call, id);
}

function removeChat(call: Call) {
  const people = peopleOf(call.store, permitted(call, chats).id);
  return call.store.transaction(() => {
    const answer = remove(call, chats);
    noteLatest(call.store, call.params.id!, people);
    broadcastPeople(call, people);
    return answer;
  });
}

/** The chat determines the sender and the recipient. If the request names them too, they must match. */
function checkNamed({ store, body }: Call, chat: Stored<typeof messageChat>): void {
  const { candidates, users } = peopleOf(store, chat.id);
  const others = { account_id: [chat.accountId], candidate_id: candidates, user_id: users };
  for (const [property, known] of Object.entries(others))
    if (body[property] && !known.includes(textOf(body[property]))) throw invalid({ [property]: "unknown" });
  if (chat.type === "unknown" || (chat.status === "archived" && candidates.length + users.length === 0)) throw broken(refusals.nobody);
}

function write(call: Call) {
  const { store, body } = call;
  const id = textOf(body.chat_id);
  if (!id) throw invalid({ chat_id: "required" });
  const chat = permitted(call, chats, { id });
  const account = chat.accountId && store.get(messageAccount, chat.accountId);
  if (!account) throw broken(refusals.noMailbox);
  checkNamed(call, chat);
  const text = readOne("message", message.fields.message, textOf(body.message).trim());
  return answerWritten(
    call,
    letters,
    create(call, letters, { ...sentEmail(chat, account, text, call.person.id), files: body.files ?? [] }),
  );
}

function askForMailbox(call: Call) {
  if (!call.person.can("settings.modules.write")) throw forbidden();
  return { data: startConsent(call, "mail") };
}

/** Connects the user's mailbox after they gave their consent. An existing one is left unchanged. */
function connect(call: Call) {
  const { service, store, tenant } = call;
  const email = finishConsent(call, "mail");
  const id = findByAddress(store, messageAccount, email)[0]?.id ?? create(call, accounts, { email });
  // these may be thousands, so pages reload their lists
  if (reconnectChats(store, store.get(messageAccount, id)!))
    service.events.send(tenant, "messages:chats.update", { data: {} }, (person) => canReadChat(person, {}, store));
  return answerWritten(call, accounts, id);
}

/** When a person gets an address, earlier letters from it are assigned to them. */
const takeOver =
  (type: "candidates" | "users") =>
  (call: Call, { id, change: stored }: Written): void => {
    const address = stored?.values.email;
    if (!address) return;
    for (const chat of adoptChats(call.store, { type, id, address: String(address) })) broadcastChange(call, chats, chat);
  };

export const messages: Feature = {
  kinds: [chats, letters, accounts],
  extensions: [
    { adds: candidateChats, ...byChats, alongside: takeOver("candidates") },
    { adds: userChats, ...byChats, alongside: takeOver("users") },
  ],
  routes: [
    signedIn("GET", "/messages/accounts", (call) => answerList(call, accounts)),
    signedIn("POST", "/messages/accounts", once(connect)),
    signedIn("DELETE", "/messages/accounts/:id", (call) => remove(call, accounts)),
    signedIn("GET", "/messages/google/auth-url", askForMailbox),
    signedIn("GET", "/messages/chats", answerChats),
    signedIn("GET", "/messages/chats/:id", (call) => answerChat(call, call.params.id!)),
    signedIn("POST", "/messages/chats", begin),
    signedIn("PATCH", "/messages/chats/:id", (call) => answerWritten(call, chats, change(call, chats))),
    signedIn("DELETE", "/messages/chats/:id", removeChat),
    lossesRoute("/messages/chats", chats),
    signedIn("POST", "/messages", write),
  ],
  jobs: { "messages.wholeLetters": wholeLetters },
  begins: mailRound,
};
