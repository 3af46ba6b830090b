import type { Id } from "#common/api.ts";
import { post as postRecord } from "#common/records/post.ts";
import { declareList } from "#core/entity/lists.ts";
import { firstError, requestAction } from "#core/requests/action.ts";
import { patch, post, remove, withConfirmation } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { outdatedStatus } from "#core/requests/errors.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { groups } from "../store.ts";

/** Path of the posts of all groups. */
export const path = "/groups/posts";

/** Loads the posts of a group, newest first. */
export const useWall = declareList({
  key: "groups.wall",
  path,
  params: (group) => ({ group }),
  record: postRecord,
  relations: ["user.position"],
  paged: true,
  initial: { orderBy: "updated_at", orderDir: "desc" },
  onError: (dispatch, data) => void dispatch(groups.store.item.actions.touchResponse({ type: "error", data })),
});
/** What a post's card shows, as named in requests. The response for "user" includes the position. */
export const postRelations = ["user", "reactions", "comments"];

type PostValues = { id?: Id | undefined; body: object; baseVersion?: string | undefined };

const save = requestAction("groups/posts/save", ({ id, body, baseVersion }: PostValues) =>
  withConfirmation("post", id ? patch(["groups", "posts", id], body, { baseVersion }) : post(["groups", "posts"], body)),
);

/** Saves a post and rejects with the service's error. Success shows no message, since the wall shows the post. */
export function useSavePost() {
  const { dispatch } = useAppStore();
  return async (values: PostValues) => {
    try {
      return await dispatch(save(values)).unwrap();
    } catch (failure) {
      const data = firstError(failure);
      // the form merges the newer version and sends it again
      if (data?.code !== outdatedStatus) dispatch(groups.store.item.actions.touchResponse({ type: "error", data }));
      throw failure;
    }
  };
}

export const { useRequests: useWallRequests } = declareRequests(
  "groups.posts",
  { remove: (id: Id) => withConfirmation("post", remove(["groups", "posts", id])) },
  { showMessage: groups.store.item.actions.touchResponse },
);
