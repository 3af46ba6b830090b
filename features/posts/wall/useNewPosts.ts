import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import { usePostOperations } from "../store.ts";

/** Reloads an open wall when others add a post. */
export function useNewPosts(load: () => unknown) {
  const { get } = usePostOperations();
  useServerEvents({
    "posts:item.update"(event) {
      // the event also reports changes of posts that are already loaded
      const isNew = !get(eventRecordId(event));
      if (isNew) load();
    },
  });
}
