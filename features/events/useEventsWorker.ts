import { eventRecordId } from "#core/live/useSse.ts";
import { applyRemoteChange } from "#core/requests/requests.ts";
import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { useEventRefresh } from "./requests.ts";
import { useEventOperations, useEventsResponse } from "./store.ts";

/** Reports the results of requests, and updates shown events after changes by others. */
export function useEventsWorker() {
  const { get } = useEventOperations();
  const refresh = useEventRefresh();
  useRecordWorker("events", useEventsResponse(), {
    "events:item.update"(data) {
      const id = eventRecordId(data);
      if (id) applyRemoteChange(id, () => void (get(id) && refresh(id)));
    },
  });
}
