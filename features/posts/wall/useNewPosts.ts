import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import { usePostOperations } from "../store.ts";

/** Loads an open wall again when others have written there. */
export function useNewPosts(load: () => unknown) {
  const { get } = usePostOperations();
  useServerEvents({ "posts:item.update": (told) => void (get(eventRecordId(told)) || load()) });
}
