/*
 * Serves comments as threads, one for each commented record, and tells the open pages of readers
 * about changes. Requests first find their thread, either from `entityType` and `entityId` or from
 * the comment itself, and permissions are decided by the thread. Creating and changing go through
 * the engine, which calls the hooks of `commentResource`: `check` validates and fills in the
 * author and thread, `beforeCommit` broadcasts. Deletions are broadcast separately, because the
 * position must be read while the row exists. Positions are computed from row numbers and not
 * stored.
 */
import { fileComments } from "#common/records/added/comments.ts";
import type { Id } from "#common/api.ts";
import { commentsPerPage, type CommentEvent } from "#common/comments.ts";
import { comment, type Comment } from "#common/records/comment.ts";
import { userRoute, type Call } from "../engine/call.ts";
import { contextOf } from "../engine/context.ts";
import { ResponseBuilder } from "../engine/data/responseBuilder.ts";
import { quoted } from "../engine/data/table.ts";
import type { Feature } from "../engine/feature.ts";
import type { Person } from "../engine/person.ts";
import { getVisible } from "../engine/records.ts";
import { forbidden, invalidFields } from "../engine/httpError.ts";
import type { Resource } from "../engine/resource.ts";
import { change, create, remove } from "../engine/writing.ts";
import type { Store } from "../engine/data/store.ts";
import { threadPermissions, subjectOfComment, threadOfRecord, threadOfComment, type Thread } from "./comments/threads.ts";

/**
 * The hooks receive a person and a store instead of a call, so a context is built from these two.
 */
const commentPermissions = (person: Person, record: Partial<Comment>, store: Store) =>
  threadPermissions(contextOf(store, person), threadOfComment(record));
/**
 * If the author's account was removed, `userId` is null and the comment is nobody's own.
 */
const isAuthor = (person: Person, { userId }: Partial<Comment>) => userId === person.id;

const commentResource: Resource<typeof comment> = {
  record: comment,
  read: (person, record, store) => commentPermissions(person, record, store).read,
  // For one's own comment the right to write decides, for another's the right to remove. An author
  // who may no longer write in the thread cannot change old comments either, whatever
  // `removeOthers` says.
  write(person, record, store) {
    const { write, removeOthers } = commentPermissions(person, record, store);
    return isAuthor(person, record) ? write : removeOthers === true;
  },
  // Clients cannot write the author and `edited`, which `check` sets.
  properties: { text: { write: isAuthor }, userId: { write: () => false }, edited: { write: () => false } },
  subjectSql: subjectOfComment,
  included: ["user"],
  // Replaced by the event of `broadcastComment`, which contains more than the id.
  event: false,
  // Runs for new comments, without `record`, and for changes. The thread is set only on creation,
  // in the column that belongs to its kind, so a change cannot move a comment to another record.
  check({ person, body, store }, { values, links }, record) {
    if (record) values.edited = true;
    else {
      const thread = threadOfRecord({ store }, body.entityType, body.entityId);
      Object.assign(values, { userId: person.id, [thread.kind.property]: thread.id });
    }
    // `undefined` means that the request does not mention the text, so the stored one counts. An
    // emptied text is taken as it is.
    const text = values.text === undefined ? record?.text : values.text;
    const currentFiles = filesOf(store, record?.id);
    // Only the author can add files. Others can only remove them.
    if (record && !isAuthor(person, record) && links.files?.some((id) => !currentFiles.includes(id))) throw forbidden();
    // Looks at the state after the change: files from the request if there are any instructions,
    // otherwise the current ones. Sending `files: []` for a comment without text therefore fails.
    if (!text && !(links.files ?? currentFiles).length) throw invalidFields({ text: "required" });
  },
  beforeCommit(call, { id, before }) {
    const record = call.store.get(comment, id);
    // Deletions are broadcast by `removeComment`, which knows the comment's last position.
    if (!record) return;
    // `before` exists only for a change. A new comment also carries the id of the next older one,
    // while an edit leaves the position as it was.
    broadcastComment(
      call,
      record,
      before ? { action: "edit" } : { action: "create", ...previousComment(call.store, threadOfComment(record)!, id) },
    );
  },
};

const filesOf = (store: Store, id: Id | undefined) => (id ? store.getLinks(comment, id, "files") : []);

/** Broadcasts a change to all readers of the thread. */
function broadcastComment(
  { service, tenant, store, page }: Call,
  record: Comment,
  details: Omit<CommentEvent, "id" | `entity${string}`>,
): void {
  const thread = threadOfComment(record);
  if (!thread) return;
  const data: CommentEvent = { id: record.id, ...details, entityType: thread.kind.target, entityId: thread.id };
  // Evaluated for each possible recipient with that person's own permissions, not with those of
  // the person who made the change.
  const canRead = (person: Person) => threadPermissions(contextOf(store, person), thread).read;
  service.events.send(tenant, "comments:item.update", { data }, canRead, page);
}

/** Returns the number of newer comments in the thread. Newer comments have higher row numbers. */
const orderingOf = (store: Store, thread: Thread, commentId: Id): number =>
  store.first<{ place: number }>(
    `SELECT count(*) AS place FROM comment WHERE ${quoted(thread.kind.property)} = ? AND _row > (SELECT _row FROM comment WHERE id = ?)`,
    thread.id,
    commentId,
  )!.place;

/** Returns the next older comment in the thread. */
const previousComment = (store: Store, thread: Thread, commentId: Id): { follows?: Id } => ({
  ...store.first<{ follows: Id }>(
    `SELECT id AS follows FROM comment WHERE ${quoted(thread.kind.property)} = ? AND _row < (SELECT _row FROM comment WHERE id = ?)
     ORDER BY _row DESC LIMIT 1`,
    thread.id,
    commentId,
  ),
});

/** Returns a page of comments, newest first, or the page that contains a given comment. */
function threadResponse(call: Call) {
  const { store, query } = call;
  const thread = threadOfRecord(call, query.text("entityType"), query.text("entityId"));
  const { read, isAboutSelf } = threadPermissions(call, thread);
  const response = new ResponseBuilder(call);
  // Comments about the user are hidden by an empty list, not by an error.
  if (isAboutSelf) return response.envelope([], { total: 0 });
  // Has to come after the check for one's own thread, which answers with an empty list instead.
  if (!read) throw forbidden();

  const condition = `${quoted(thread.kind.property)} = ?`;
  const total = store.remember(
    `comments on ${thread.id}`,
    () => store.first<{ total: number }>(`SELECT count(*) AS total FROM comment WHERE ${condition}`, thread.id)!.total,
  );
  // The condition on the thread matters: the id of a deleted comment or of one in another thread
  // finds nothing, and the request falls back to the page number.
  const requested = query.text("id") && store.find(comment, `id = ? AND ${condition}`, query.text("id")!, thread.id)[0];
  // With 25 comments per page, position 28 gives floor(28 / 25) = 1, the second page. The `page`
  // parameter counts from 1, and a missing value or 0 leads to the first page.
  const pageIndex = requested
    ? Math.floor(orderingOf(store, thread, requested.id) / commentsPerPage)
    : Math.max(1, query.count("page") ?? 1) - 1;
  const firstIndex = pageIndex * commentsPerPage;
  const records = store.find(comment, `${condition} ORDER BY _row DESC LIMIT ? OFFSET ?`, thread.id, commentsPerPage, firstIndex);
  // The permission for the thread applies to all its comments, so they are not checked one by one.
  response.add({ ...commentResource, read: undefined }, records, query.names("relations"));
  // Gives the same number as `orderingOf` without a query per comment: the fourth record of the
  // second page gets 25 + 3 = 28.
  for (const [index, { id }] of records.entries()) response.data.comment![id]!.ordering = firstIndex + index;
  return response.envelope(
    records.map(({ id }) => id),
    { total },
  );
}

/**
 * Also answers POST and PATCH, so clients receive a comment in the same form after writing as
 * after reading.
 */
function commentResponse(call: Call, id: Id) {
  const record = getVisible(call, commentResource, id);
  const response = new ResponseBuilder(call);
  response.add(commentResource, [record], call.query.names("relations"));
  const thread = threadOfComment(record)!;
  // For the oldest comment `previousComment` returns an empty object, and `follows` is missing.
  Object.assign(response.data.comment![id]!, { ordering: orderingOf(call.store, thread, id), ...previousComment(call.store, thread, id) });
  return response.envelope(id);
}

function createComment(call: Call) {
  const { text, files, entityType, entityId } = call.body;
  const thread = threadOfRecord(call, entityType, entityId);
  // There is no record yet whose permissions the engine could check. The thread is checked here
  // instead, which is why `create` below gets a permission that always agrees.
  if (!threadPermissions(call, thread).write) throw forbidden();
  thread.kind.checkNew?.(call, thread.id);
  // Only text and files are passed on. Other properties in the body, such as `userId`, do not
  // reach the new record.
  return commentResponse(call, create(call, commentResource, { text, files } as object, { permission: () => true }));
}

function removeComment(call: Call) {
  const { store, params } = call;
  const record = store.get(comment, params.id!);
  // Must be read before `remove`, because the count compares with the comment's own row. A comment
  // with one newer comment above it has position 1.
  const ordering = record && orderingOf(store, threadOfComment(record)!, record.id);
  const response = remove(call, commentResource);
  // Reached only if `remove` did not throw, so a refused deletion is not announced. The record
  // read earlier still tells the thread.
  if (record) broadcastComment(call, record, { action: "delete", ordering: ordering! });
  return response;
}

const path = "/comments";

/**
 * For PATCH, `change` runs first and returns the id, so the response is built from the changed
 * record.
 */
export const comments: Feature = {
  kinds: [commentResource],
  extensions: [{ extension: fileComments }],
  routes: [
    userRoute("GET", path, threadResponse),
    userRoute("GET", `${path}/:id`, (call) => commentResponse(call, call.params.id!)),
    userRoute("POST", path, createComment),
    userRoute("PATCH", `${path}/:id`, (call) => commentResponse(call, change(call, commentResource))),
    userRoute("DELETE", `${path}/:id`, removeComment),
  ],
};
