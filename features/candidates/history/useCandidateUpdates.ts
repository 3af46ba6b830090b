import type { Id } from "#common/api.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";

/** Calls `load` when a candidate has changed, or may have. */
export function useCandidateUpdates(id: Id | null | undefined, load: () => unknown) {
  useServerEvents({
    "candidates.update": (data) => void (eventRecordId(data) === id && load()),
    [streamReopened]: () => void load(),
  });
}
