import { useCallback, useEffect, useRef } from "react";
import type { Id } from "#common/api.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import type { Links } from "./kinds.ts";

/** Many may answer at once. Their links go together, once a second at most. */
const gatherDelay = 1000;

/** Loads who was asked to answer, which only the page of these links needs, and follows what becomes of them. */
export function useLinksOf(of: Links, id: Id | null | undefined) {
  const { load } = of.useRequests();
  const { status } = of.useRequest("load");
  const reload = useCallback(() => void (id && load(id)), [id, load]);
  useEffect(reload, [reload]);

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), [reload]);
  function gather() {
    timer.current ??= setTimeout(() => {
      timer.current = undefined;
      reload();
    }, gatherDelay);
  }
  useServerEvents({ [of.event]: (data) => eventRecordId(data) === id && gather(), [streamReopened]: gather });
  return { status, reload };
}
