import { eventRecordId } from "#core/live/useSse.ts";
import { followNews } from "#core/requests/ask.ts";
import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { useEventRefresh } from "./requests.ts";
import { useEventOperations, useEventsResponse } from "./store.ts";

/** Says how it went when events were planned or changed, and follows what others do with those that are shown. */
export function useEventsWorker() {
  const { get } = useEventOperations();
  const refresh = useEventRefresh();
  useRecordWorker("events", useEventsResponse(), {
    "events:item.update"(data) {
      const id = eventRecordId(data);
      if (id) followNews(id, () => void (get(id) && refresh(id)));
    },
  });
}
