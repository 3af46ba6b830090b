import type { Id } from "#common/api.ts";
import type { CommentTarget } from "#common/comments.ts";

/** What the user may do with the comments of a record. */
export type CommentsAccess = { canWrite: boolean; canOtherDelete: boolean };

export type CommentsThreadProps = {
  /** Beside which record. */
  entityType: CommentTarget;
  entityId: Id;
  permissions: CommentsAccess;
  /** Offers a list of all files that were sent with them; true unless said otherwise. */
  withFiles?: boolean;
  /** What else happens once the user has written or deleted one. */
  onAdd?: (entityId: Id) => void;
  onDelete?: (entityId: Id) => void;
};
