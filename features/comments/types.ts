import type { Id } from "#common/api.ts";
import type { CommentTarget } from "#common/comments.ts";

/** What the user may do with the comments of a record. */
export type CommentsAccess = { canWrite: boolean; canDeleteOthers: boolean };

export type CommentsThreadProps = {
  /** The record's type. */
  entityType: CommentTarget;
  entityId: Id;
  permissions: CommentsAccess;
  /** Whether to show a list of all attached files. Defaults to true. */
  withFiles?: boolean;
  /** Called after the user created or deleted a comment. */
  onAdd?: (entityId: Id) => void;
  onDelete?: (entityId: Id) => void;
};
