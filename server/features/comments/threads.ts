import type { Id } from "#common/api.ts";
import type { CommentTarget } from "#common/comments.ts";
import type { Extension, Field } from "#common/record.ts";
import { comment, type Comment } from "#common/records/comment.ts";
import { textOf } from "#common/values.ts";
import type { Call } from "../../engine/call.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { KindExtension } from "../../engine/data/kinds.ts";
import { linkRows } from "../../engine/data/links.ts";
import { quoted, type Row } from "../../engine/data/table.ts";
import { notFound } from "../../engine/httpError.ts";

/** Permissions for the comments on a record. */
export type ThreadPermissions = {
  read: boolean;
  /** Create comments, and change or delete own ones. */
  write: boolean;
  /** Delete comments of others, and remove their files. */
  removeOthers?: boolean;
  /** The record is about the user, for whom the thread is empty. */
  isAboutSelf?: boolean;
};

type ThreadKind = {
  target: CommentTarget;
  /** Property of comments that refers to the record. */
  property: string;
  /** Kind of the records that are commented on. */
  recordKind: string;
  permissions: (context: Context, id: Id) => ThreadPermissions;
  /** Throws if new comments are currently disabled. */
  checkNew?: ((call: Call, id: Id) => void) | undefined;
};

/** Comments on one record. */
export type Thread = { kind: ThreadKind; id: Id };

const kinds = new Map<string, ThreadKind>();

/**
 * Adds comments to the records of a feature, given the link to them and a function for permissions. Use the result as an extension:
 * `extensions: [commentsOn("posts", commentPost, (context, id) => ({ read: …, write: … }))]`.
 */
export function commentsOn(
  target: CommentTarget,
  extension: Extension<"comment">,
  permissions: ThreadKind["permissions"],
  { checkNew }: Pick<ThreadKind, "checkNew"> = {},
): KindExtension {
  const [property, link] = Object.entries(extension.properties)[0]!;
  kinds.set(target, { target, property, recordKind: (link as Field & { kind: string }).kind, permissions, checkNew });
  return { extension };
}

/** Returns the thread of a request, or throws if its record does not exist. */
export function threadOfRecord({ store }: Pick<Context, "store">, target: unknown, id: unknown): Thread {
  const kind = kinds.get(textOf(target));
  if (!kind || typeof id !== "string" || !store.first(`SELECT 1 FROM ${quoted(kind.recordKind)} WHERE id = ?`, id)) throw notFound();
  return { kind, id };
}

/** Returns the thread of a comment. */
export function threadOfComment(record: Partial<Comment>): Thread | undefined {
  for (const kind of kinds.values()) {
    const id = (record as Row)[kind.property];
    if (typeof id === "string") return { kind, id };
  }
  return undefined;
}

const noPermissions: ThreadPermissions = { read: false, write: false };

/** Returns the user's permissions for a thread. There are none for threads about the user, and for threads that the user cannot read. */
export function threadPermissions(context: Context, thread: Thread | undefined): ThreadPermissions {
  const permissions = thread?.kind.permissions(context, thread.id) ?? noPermissions;
  if (!permissions.read) return noPermissions;
  return permissions.isAboutSelf ? { ...noPermissions, isAboutSelf: true } : permissions;
}

/** Selects the files attached to a thread. */
export const filesOfThread = ({ kind, id }: Thread): Sql => ({
  sql: `id IN (SELECT linked FROM ${linkRows(comment, "files")} WHERE owner IN (SELECT id FROM comment WHERE ${quoted(kind.property)} = ?))`,
  values: [id],
});

/** SQL expression for the person that a comment is about. Former candidates count as their employee. */
export const subjectOfComment =
  "coalesce(employeeId, (SELECT user.id FROM user WHERE user.candidateId = comment.candidateId), comment.candidateId)";

/** Selects files attached to comments about the user, as employee or former candidate, including deleted comments. */
export const filesAboutUser = ({ person }: Pick<Context, "person">): Sql => {
  const former = "(SELECT candidateId FROM user WHERE user.id = ?)";
  return {
    sql: `(coalesce(formerSubjectId IN (?, ${former}), false) OR id IN (SELECT linked FROM ${linkRows(comment, "files")} JOIN comment ON comment.id = owner
      WHERE employeeId = ? OR candidateId = ${former}))`,
    values: Array.from({ length: 4 }, () => person.id),
  };
};
