import { streamReopened } from "#core/live/SseClient.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { useNewDay } from "#kit/text/useToday.ts";

/** Loads again what has changed without a word: on another day, and while the connection was lost. */
export function useUpToDate(load: () => unknown) {
  useServerEvents({ [streamReopened]: () => void load() });
  useNewDay(() => void load());
}
