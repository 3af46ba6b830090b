/** Kinds of records that can have comments, as named in requests. */
export type CommentTarget = "users" | "candidates" | "vacancies" | "process_assign_treads" | "posts";

/** Page size of comments. */
export const commentsPerPage = 25;

/** Payload of a comment event: the comment and its record. */
export type CommentEvent = {
  id: string;
  action: "create" | "edit" | "delete";
  entityType: CommentTarget;
  entityId: string;
  /** Position of a deleted comment, for pages that had not loaded it. */
  ordering?: number;
  /** Id of the previously newest comment. */
  follows?: string;
};
