import type { ApiEnvelope, Id } from "#common/api.ts";
import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import { requestAction, unpack } from "#core/requests/action.ts";
import { httpClient } from "#core/requests/http.ts";
import { useAppDispatch } from "#core/state/hooks.ts";

const loadField = requestAction("fields/single", async (id: Id, signal) =>
  unpack((await httpClient.get<ApiEnvelope<Id>>(`/fields/${encodeURIComponent(id)}`, { signal, background: true })).data),
);

/** Takes over a single field that was changed elsewhere, and not with its group. */
export function useFieldWorker() {
  const dispatch = useAppDispatch();
  useServerEvents({
    "fields:item.update"(data) {
      const id = eventRecordId(data);
      if (id) void dispatch(loadField(id));
    },
  });
}
