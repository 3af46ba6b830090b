import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import { usePostOperations } from "../store.ts";

/** Reloads an open wall after others have posted. */
export function useNewPosts(load: () => unknown) {
  const { get } = usePostOperations();
  useServerEvents({ "posts:item.update": (event) => void (get(eventRecordId(event)) || load()) });
}
