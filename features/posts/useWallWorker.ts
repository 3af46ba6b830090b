import type { CommentEvent } from "#common/comments.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { usePostOperations } from "./store.ts";

type CommentedEvent = { data?: Pick<CommentEvent, "entityType" | "entityId"> } | null;

/** Updates the numbers of reactions and comments on all walls after changes by others. */
export function useWallWorker() {
  const { get, load } = usePostOperations();
  function reloadPost(event: unknown) {
    const { entityType, entityId } = (event as CommentedEvent)?.data ?? {};
    if (entityType === "posts" && get(entityId)) void load(entityId!);
  }
  useServerEvents({ "reactions:item.update": reloadPost, "comments:item.update": reloadPost });
}
