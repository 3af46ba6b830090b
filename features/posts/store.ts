import type { Id } from "#common/api.ts";
import type { CommentEvent } from "#common/comments.ts";
import { post } from "#common/records/post.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { httpClient } from "#core/requests/http.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { declareSection } from "#kit/section/section.ts";
import { excerpt } from "./excerpt.ts";
import { names } from "./names.ts";

/** A post on any wall, with its relations. */
export type PostEntry = RecordWith<"post", "user.position">;

/** Paths of the posts on other walls than the news wall. */
const wallPaths = new Map<Id, string>();

/** Sets the path from which the posts of a wall are loaded. Not everybody who can read the wall can also read the news wall. */
export function setWallPath(ids: readonly Id[], path: string): void {
  for (const id of ids) wallPaths.set(id, path);
}

/** Checks whether a post is on the news wall. Other walls reload themselves after a comment. */
export const isOnNewsWall = (id: Id): boolean => !wallPaths.has(id);

export const posts = declareSection({
  ...names,
  loadPathOf: (id) => wallPaths.get(id),
  one: "Post",
  many: "Posts",
  record: post,
  paged: true,
  relations: ["user.position"],
  requestRelations: { list: ["user", "reactions", "comments"], item: ["user", "reactions", "comments"] },
  list: { orderBy: "created_at" },
  permissionToSaveSearch: "write",
  savedListState: ["filters"],
  nameOf: ({ text }) => excerpt(String(text ?? "")),
  windowTitleOf: ({ text }) => excerpt(text),
});

export const { useOperations: usePostOperations, useItemById: usePostById, useResponse: usePostsResponse } = posts.hooks;

/** Returns the id of the post that an event about a comment or a reaction concerns. */
export function postOfEvent(event: unknown): Id | undefined {
  const { entityType, entityId } = (event as { data?: Partial<CommentEvent> } | null)?.data ?? {};
  return entityType === "posts" ? entityId : undefined;
}

type ReactionChange = { text: string; entityId: Id };

/** Adds or removes the user's reaction to a post. Errors appear as messages about the post. */
export const { useRequests: useReactions } = declareRequests(
  "posts.reactions",
  {
    // Without `post`, which would treat removing a reaction as the repeated request to add it.
    toggle: async (reaction: ReactionChange) => void (await httpClient.post("/reactions", { ...reaction, entityType: "posts" })),
  },
  { showMessage: (response) => posts.store.item.actions.touchResponse(response) },
);
