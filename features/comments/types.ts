import type { Id } from "#common/api.ts";
import type { CommentTarget } from "#common/comments.ts";

/** What the user can do with the comments of a record, besides reading. */
export type CommentsAccess = {
  canWrite: boolean;
  /** Whether the user can delete the comments of others. */
  canOtherDelete: boolean;
};

export type CommentsThreadProps = {
  /** The record's type. */
  entityType: CommentTarget;
  entityId: Id;
  permissions: CommentsAccess;
  /** Whether to show a list of all attached files. Defaults to true. */
  withFiles?: boolean;
  /** Called after the user created a comment. */
  onAdd?: (entityId: Id) => void;
  /** Called after the user deleted a comment. */
  onDelete?: (entityId: Id) => void;
};
