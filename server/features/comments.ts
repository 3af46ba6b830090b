import { fileComments } from "#common/records/added/comments.ts";
import type { Id } from "#common/api.ts";
import { commentsPerPage, type CommentEvent } from "#common/comments.ts";
import { comment, type Comment } from "#common/records/comment.ts";
import { signedIn, type Call } from "../engine/call.ts";
import { contextOf } from "../engine/context.ts";
import { ResponseBuilder } from "../engine/data/reply.ts";
import { quoted } from "../engine/data/table.ts";
import type { Feature } from "../engine/feature.ts";
import type { Person } from "../engine/person.ts";
import { existing } from "../engine/records.ts";
import { forbidden, invalid } from "../engine/refusal.ts";
import type { Resource } from "../engine/resource.ts";
import { change, create, remove } from "../engine/writing.ts";
import type { Store } from "../engine/data/store.ts";
import { threadPermissions, subjectOfComment, threadAt, threadOf, type Thread } from "./comments/threads.ts";

const commentPermissions = (person: Person, record: Partial<Comment>, store: Store) =>
  threadPermissions(contextOf(store, person), threadOf(record));
const isAuthor = (person: Person, { userId }: Partial<Comment>) => userId === person.id;

const kind: Resource<typeof comment> = {
  record: comment,
  read: (person, record, store) => commentPermissions(person, record, store).read,
  write(person, record, store) {
    const { write, removeOthers } = commentPermissions(person, record, store);
    return isAuthor(person, record) ? write : removeOthers === true;
  },
  // comments cannot be written in another person's name
  properties: { text: { write: isAuthor }, userId: { write: () => false }, edited: { write: () => false } },
  tellsOf: subjectOfComment,
  // Comments are always displayed with their author.
  brings: ["user"],
  event: false,
  check({ person, body, store }, { values, links }, record) {
    if (record) values.edited = true;
    else {
      const { kind: beside, id } = threadAt({ store }, body.entityType, body.entityId);
      Object.assign(values, { userId: person.id, [beside.property]: id });
    }
    const text = values.text === undefined ? record?.text : values.text;
    const held = filesOf(store, record?.id);
    if (record && !isAuthor(person, record) && links.files?.some((id) => !held.includes(id))) throw forbidden();
    if (!text && !(links.files ?? held).length) throw invalid({ text: "required" });
  },
  afterwards(call, { id, before, change: changed }) {
    if (!changed) return;
    const record = call.store.get(comment, id)!;
    announceComment(call, record, before ? { action: "edit" } : { action: "create", ...precededBy(call.store, threadOf(record)!, id) });
  },
};

const filesOf = (store: Store, id: Id | undefined) => (id ? store.getLinks(comment, id, "files") : []);

/** Broadcasts a change to all readers of the thread. */
function announceComment(
  { service, tenant, store, page }: Call,
  record: Comment,
  what: Omit<CommentEvent, "id" | `entity${string}`>,
): void {
  const thread = threadOf(record);
  if (!thread) return;
  const data: CommentEvent = { id: record.id, ...what, entityType: thread.kind.target, entityId: thread.id };
  const canRead = (person: Person) => threadPermissions(contextOf(store, person), thread).read;
  service.events.send(tenant, "comments:item.update", { data }, canRead, page);
}

/** Returns the number of newer comments on the same record. Row numbers ascend by time. */
const placeOf = (store: Store, { kind: { property }, id }: Thread, record: Id): number =>
  store.first<{ place: number }>(
    `SELECT count(*) AS place FROM comment WHERE ${quoted(property)} = ? AND _row > (SELECT _row FROM comment WHERE id = ?)`,
    id,
    record,
  )!.place;

/** Returns the previously newest comment. */
const precededBy = (store: Store, { kind: { property }, id }: Thread, record: Id): { follows?: Id } => ({
  ...store.first<{ follows: Id }>(
    `SELECT id AS follows FROM comment WHERE ${quoted(property)} = ? AND _row < (SELECT _row FROM comment WHERE id = ?)
     ORDER BY _row DESC LIMIT 1`,
    id,
    record,
  ),
});

/** Returns a page of comments, newest first, or the page that contains a given comment. */
function answerThread(call: Call) {
  const { store, query } = call;
  const thread = threadAt(call, query.text("entityType"), query.text("entityId"));
  const { read, isAboutSelf } = threadPermissions(call, thread);
  const reply = new ResponseBuilder(call);
  if (isAboutSelf) return reply.envelope([], { total: 0 });
  if (!read) throw forbidden();

  const beside = `${quoted(thread.kind.property)} = ?`;
  const total = store.remember(
    `comments beside ${thread.id}`,
    () => store.first<{ total: number }>(`SELECT count(*) AS total FROM comment WHERE ${beside}`, thread.id)!.total,
  );
  const named = query.text("id") && store.find(comment, `id = ? AND ${beside}`, query.text("id")!, thread.id)[0];
  const page = named ? Math.floor(placeOf(store, thread, named.id) / commentsPerPage) : Math.max(1, query.count("page") ?? 1) - 1;
  const first = page * commentsPerPage;
  const records = store.find(comment, `${beside} ORDER BY _row DESC LIMIT ? OFFSET ?`, thread.id, commentsPerPage, first);
  // Permission for the thread includes all its comments.
  reply.add({ ...kind, read: undefined }, records, query.names("relations"));
  for (const [place, { id }] of records.entries()) reply.data.comment![id]!.ordering = first + place;
  return reply.envelope(
    records.map(({ id }) => id),
    { total },
  );
}

function answerComment(call: Call, id: Id) {
  const record = existing(call, kind, id);
  const reply = new ResponseBuilder(call);
  reply.add(kind, [record], call.query.names("relations"));
  const thread = threadOf(record)!;
  Object.assign(reply.data.comment![id]!, { ordering: placeOf(call.store, thread, id), ...precededBy(call.store, thread, id) });
  return reply.envelope(id);
}

function write(call: Call) {
  const { text, files, entityType, entityId } = call.body;
  const thread = threadAt(call, entityType, entityId);
  if (!threadPermissions(call, thread).write) throw forbidden();
  thread.kind.checkNew?.(call, thread.id);
  return answerComment(call, create(call, kind, { text, files } as object, { permission: () => true }));
}

function removeComment(call: Call) {
  const { store, params } = call;
  const record = store.get(comment, params.id!);
  const ordering = record && placeOf(store, threadOf(record)!, record.id);
  const answer = remove(call, kind);
  if (record) announceComment(call, record, { action: "delete", ordering: ordering! });
  return answer;
}

const path = "/comments";

export const comments: Feature = {
  kinds: [kind],
  extensions: [{ adds: fileComments }],
  routes: [
    signedIn("GET", path, answerThread),
    signedIn("GET", `${path}/:id`, (call) => answerComment(call, call.params.id!)),
    signedIn("POST", path, write),
    signedIn("PATCH", `${path}/:id`, (call) => answerComment(call, change(call, kind))),
    signedIn("DELETE", `${path}/:id`, removeComment),
  ],
};
