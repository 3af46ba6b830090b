import type { CommentEvent } from "#common/comments.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { usePostOperations } from "./store.ts";

type Told = { data?: Pick<CommentEvent, "entityType" | "entityId"> } | null;

/** Updates the numbers of reactions and comments on all walls after changes by others. */
export function useWallWorker() {
  const { get, load } = usePostOperations();
  function follow(told: unknown) {
    const { entityType, entityId } = (told as Told)?.data ?? {};
    if (entityType === "posts" && get(entityId)) void load(entityId!);
  }
  useServerEvents({ "reactions:item.update": follow, "comments:item.update": follow });
}
