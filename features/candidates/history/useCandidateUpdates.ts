import type { Id } from "#common/api.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";

/** Calls `load` when the candidate changes, and after an interruption of the event stream, during which it may have changed. */
export function useCandidateUpdates(id: Id | null | undefined, load: () => unknown) {
  useServerEvents({
    "candidates.update": (data) => void (eventRecordId(data) === id && load()),
    [streamReopened]: () => void load(),
  });
}
