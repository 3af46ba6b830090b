import type { Permission } from "#common/permissions/index.ts";
import { chatTypes, message, type ChatType, type Message, messageChat } from "#common/records/message.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import { linkRows } from "../../engine/data/links.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Stored } from "../../engine/data/table.ts";
import type { Person } from "../../engine/person.ts";
import { visibleCandidates } from "../candidates/public.ts";

type Action = "read" | "write";

/** For chats with unknown senders, the permission for either candidates or employees is enough. */
const permissionsFor = (type: ChatType, action: Action): Permission[] =>
  type === "unknown" ? [`messages.module.candidates.${action}`, `messages.module.users.${action}`] : [`messages.module.${type}.${action}`];

const canDo = (person: Person, type: ChatType, action: Action) => person.canAny(permissionsFor(type, action));

/** Condition for chats that the user may see: of permitted types, and without candidates who are hidden from the user. */
export function visibleChats(context: Pick<Context, "person" | "store">): Sql {
  const types = chatTypes.filter((type) => canDo(context.person, type, "read"));
  const candidateCondition = visibleCandidates(context);
  const links = `SELECT 1 FROM ${linkRows(messageChat, "candidates")} AS link WHERE link.owner = messageChat.id`;
  // chats with a deleted candidate are excluded, since access to the candidate can no longer be checked
  const onlyVisibleCandidates = (sql: string) => ` AND (messageChat.type <> 'candidates' OR EXISTS (${links}))
    AND NOT EXISTS (${links} AND NOT EXISTS (SELECT 1 FROM candidate WHERE candidate.id = link.linked AND (${sql})))`;
  return {
    sql: `messageChat.type IN (SELECT value FROM json_each(?))${candidateCondition ? onlyVisibleCandidates(candidateCondition.sql) : ""}`,
    values: [JSON.stringify(types), ...(candidateCondition?.values ?? [])],
  };
}

function isVisible(person: Person, id: string, store: Store): boolean {
  const { sql, values } = visibleChats({ person, store });
  return store.first(`SELECT 1 FROM messageChat WHERE id = ? AND ${sql}`, id, ...values) !== undefined;
}

/** Checks whether the user may read a chat or, without an id, any chats at all. */
export const canReadChat = (person: Person, { id }: Partial<Stored<typeof messageChat>>, store: Store): boolean =>
  id === undefined ? canDo(person, "unknown", "read") : isVisible(person, id, store);

export const canWriteChat = (person: Person, { id, type }: Partial<Stored<typeof messageChat>>, store: Store): boolean =>
  canDo(person, type ?? "unknown", "write") && (id === undefined || isVisible(person, id, store));

export const canReadEmail = (person: Person, { id, chatId }: Partial<Message>, store: Store): boolean =>
  id === undefined ? canDo(person, "unknown", "read") : canReadChat(person, { id: chatId! }, store);

export const visibleEmails = (context: Context): Sql => {
  const { sql, values } = visibleChats(context);
  return { sql: `${message.kind}.chatId IN (SELECT messageChat.id FROM messageChat WHERE ${sql})`, values };
};
