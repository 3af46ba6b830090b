/*
 * Connects positions to server events: an update event leads to loading the position it names.
 */
import { eventRecordId } from "#core/live/useSse.ts";
import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { usePosition, usePositionsResponse } from "./store.ts";

export function usePositionsWorker() {
  const { load } = usePosition();
  useRecordWorker("positions", usePositionsResponse(), {
    "positions:item.update": (data) => {
      // Data without an id is ignored; `void` means nothing waits for the load.
      const id = eventRecordId(data);
      if (id) void load(id);
    },
  });
}
