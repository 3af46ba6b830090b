import type { CommentEvent } from "#common/comments.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { usePostOperations } from "./store.ts";

type Told = { data?: Pick<CommentEvent, "entityType" | "entityId"> } | null;

/** Keeps the counts under posts right while others react and talk, on whatever wall they stand. */
export function useWallWorker() {
  const { get, load } = usePostOperations();
  function follow(told: unknown) {
    const { entityType, entityId } = (told as Told)?.data ?? {};
    if (entityType === "posts" && get(entityId)) void load(entityId!);
  }
  useServerEvents({ "reactions:item.update": follow, "comments:item.update": follow });
}
