import type { Id } from "#common/api.ts";
import type { CommentTarget } from "#common/comments.ts";
import type { Extension, Field } from "#common/record.ts";
import { comment, type Comment } from "#common/records/comment.ts";
import type { Call } from "../../engine/call.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { KindExtension } from "../../engine/data/kinds.ts";
import { linkRows } from "../../engine/data/links.ts";
import { quoted, type Row } from "../../engine/data/table.ts";
import { notFound } from "../../engine/refusal.ts";

/** What somebody may do with the comments beside one record. */
export type ThreadPermissions = {
  read: boolean;
  /** To write new ones, and to change and delete one's own. */
  write: boolean;
  /** To delete what others wrote, and to take files off it. */
  removeOthers?: boolean;
  /** It is about whoever asks, who finds it empty. */
  isAboutSelf?: boolean;
};

type ThreadKind = {
  target: CommentTarget;
  /** The member of a comment that says beside which record it stands. */
  property: string;
  /** The kind of those records. */
  owner: string;
  permissions: (context: Context, id: Id) => ThreadPermissions;
  /** Refuses new comments by throwing where there are to be none for now. */
  checkNew?: ((call: Call, id: Id) => void) | undefined;
};

/** The comments beside one record. */
export type Thread = { kind: ThreadKind; id: Id };

const kinds = new Map<string, ThreadKind>();

/**
 * Lets people talk about the records of a feature. It hands in its link to comments and who may do what beside one of its
 * records, and names the result among its extensions:
 * `extensions: [commentsBeside("posts", commentPost, (context, id) => ({ read: …, write: … }))]`.
 */
export function commentsOn(
  target: CommentTarget,
  adds: Extension<"comment">,
  permissions: ThreadKind["permissions"],
  { checkNew }: Pick<ThreadKind, "checkNew"> = {},
): KindExtension {
  const [property, link] = Object.entries(adds.properties)[0]!;
  kinds.set(target, { target, property, owner: (link as Field & { kind: string }).kind, permissions, checkNew });
  return { adds };
}

/** The thread that a request names, of a record that is there. */
export function threadAt({ store }: Pick<Context, "store">, target: unknown, id: unknown): Thread {
  const kind = kinds.get(String(target));
  if (!kind || typeof id !== "string" || !store.first(`SELECT 1 FROM ${quoted(kind.owner)} WHERE id = ?`, id)) throw notFound();
  return { kind, id };
}

/** Where a comment stands. */
export function threadOf(record: Partial<Comment>): Thread | undefined {
  for (const kind of kinds.values()) {
    const id = (record as Row)[kind.property];
    if (typeof id === "string") return { kind, id };
  }
  return undefined;
}

const none: ThreadPermissions = { read: false, write: false };

/** Nobody writes where they do not read, nor what they would not find again. */
export function threadPermissions(context: Context, thread: Thread | undefined): ThreadPermissions {
  const permissions = thread?.kind.permissions(context, thread.id) ?? none;
  return permissions.read && !permissions.isAboutSelf
    ? permissions
    : { ...none, isAboutSelf: permissions.read && permissions.isAboutSelf === true };
}

/** The files that were sent with the comments beside a record. */
export const sentWith = ({ kind, id }: Thread): Sql => ({
  sql: `id IN (SELECT linked FROM ${linkRows(comment, "files")} WHERE owner IN (SELECT id FROM comment WHERE ${quoted(kind.property)} = ?))`,
  values: [id],
});

/** Whom a comment is about. A candidate who has become an employee is that one from then on. */
export const subjectOfComment =
  "coalesce(employeeId, (SELECT user.id FROM user WHERE user.candidateId = comment.candidateId), comment.candidateId)";

/** The files that were sent with what is said about somebody, as an employee or as the candidate they were, also if it is deleted. */
export const sentAbout = ({ person }: Pick<Context, "person">): Sql => {
  const former = "(SELECT candidateId FROM user WHERE user.id = ?)";
  return {
    sql: `(coalesce(formerSubjectId IN (?, ${former}), false) OR id IN (SELECT linked FROM ${linkRows(comment, "files")} JOIN comment ON comment.id = owner
      WHERE employeeId = ? OR candidateId = ${former}))`,
    values: Array.from({ length: 4 }, () => person.id),
  };
};
