import type { Id } from "#common/api.ts";
import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import { requestAction } from "#core/requests/action.ts";
import { get } from "#core/requests/requests.ts";
import { useAppDispatch } from "#core/state/hooks.ts";

const loadField = requestAction("fields/single", (id: Id, signal) => get(["fields", id], { signal }));

/** Reloads a field when another window has changed it but not its group. */
export function useFieldWorker() {
  const dispatch = useAppDispatch();
  useServerEvents({
    "fields:item.update"(data) {
      const id = eventRecordId(data);
      if (id) void dispatch(loadField(id));
    },
  });
}
