import type { Id } from "#common/api.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { isOnNewsWall, postOfEvent, usePostOperations } from "./store.ts";

/** Updates the numbers of reactions and comments on all walls after changes by others. */
export function useWallWorker() {
  const { get, load } = usePostOperations();
  function reloadPost(id: Id | undefined) {
    if (id && get(id)) void load(id);
  }
  useServerEvents({
    "reactions:item.update": (event) => reloadPost(postOfEvent(event)),
    "comments:item.update"(event) {
      const id = postOfEvent(event);
      if (id && isOnNewsWall(id)) reloadPost(id);
    },
  });
}
