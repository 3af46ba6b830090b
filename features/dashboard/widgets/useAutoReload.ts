import { streamReopened } from "#core/live/SseClient.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { useNewDay } from "#kit/text/useToday.ts";

/** Reloads data that changes without an event: on a new day and after a lost connection. */
export function useAutoReload(load: () => unknown) {
  useServerEvents({ [streamReopened]: () => void load() });
  useNewDay(() => void load());
}
