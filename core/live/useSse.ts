import { useEffect, useEffectEvent, useMemo } from "react";
import { useAppSelector } from "../state/hooks.ts";
import { sseClient } from "./SseClient.ts";

/** Names a notification, such as "surveys:common.notification.complete". */
export const isNotification = (name: string | null) => !!name?.split(".").includes("notification");

/** The page's event stream. Workers that follow events state them with `useServerEvents`. */
export function useSse() {
  const { id, isReady, on: event } = useAppSelector((state) => state.sse);
  return useMemo(
    () => ({
      id,
      isReady,
      event,
      checkNotification: isNotification(event.name),
      connect: () => sseClient.connect(),
      disconnect: () => sseClient.disconnect(),
      /** Calls back for every event of that name until the returned function is called. */
      on: (name: string, callback: (data: unknown) => void) =>
        sseClient.subscribe((incoming, data) => {
          if (incoming === name) callback(data);
        }),
    }),
    [id, isReady, event],
  );
}

export type EventHandlers = Record<string, (data: unknown) => void>;

/** Follows server events: a table from an event's name to what is done about it. */
export function useServerEvents(handlers: EventHandlers) {
  const handle = useEffectEvent((name: string, data: unknown) => handlers[name]?.(data));
  useEffect(() => {
    const leave = sseClient.subscribe(handle);
    sseClient.catchUp(handle);
    return leave;
  }, []);
}

/** The id of the record that an event speaks of, if it names one. */
export const eventRecordId = (data: unknown) => (data as { data?: { id?: string } } | null)?.data?.id;
