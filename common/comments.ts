/** The kinds of records that are talked about, as requests name them. */
export type CommentTarget = "users" | "candidates" | "vacancies" | "process_assign_treads" | "posts";

/** The service sends so many comments at a time. */
export const commentsPerPage = 25;

/** Tells what became of a comment, and beside which record. */
export type CommentEvent = {
  id: string;
  action: "create" | "edit" | "delete";
  entityType: CommentTarget;
  entityId: string;
  /** Where a deleted one stood, for pages that had not loaded it. */
  ordering?: number;
  /** The one that was the newest before a new one. */
  follows?: string;
};
