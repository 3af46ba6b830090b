import { useEffect, useEffectEvent, useMemo } from "react";
import { useAppSelector } from "../state/hooks.ts";
import { sseClient } from "./SseClient.ts";

/** Checks for a notification event, such as "surveys:common.notification.complete". */
export const isNotification = (name: string | null) => !!name?.split(".").includes("notification");

/** Returns the page's event stream. Workers declare their events with `useServerEvents`. */
export function useSse() {
  const { id, isReady, on: event } = useAppSelector((state) => state.sse);
  return useMemo(
    () => ({
      id,
      isReady,
      event,
      /** Whether the latest event is a notification. */
      checkNotification: isNotification(event.name),
      connect: () => sseClient.connect(),
      disconnect: () => sseClient.disconnect(),
      /** Calls back for every event with that name, until the returned function is called. */
      on: (name: string, callback: (data: unknown) => void) =>
        sseClient.subscribe((incoming, data) => {
          if (incoming === name) callback(data);
        }),
    }),
    [id, isReady, event],
  );
}

export type EventHandlers = Record<string, (data: unknown) => void>;

/** Subscribes to server events: maps event names to handlers. */
export function useServerEvents(handlers: EventHandlers) {
  const handle = useEffectEvent((name: string, data: unknown) => handlers[name]?.(data));
  useEffect(() => {
    const unsubscribe = sseClient.subscribe(handle);
    // Handles events that arrived before the worker's code had loaded.
    sseClient.catchUp(handle);
    return unsubscribe;
  }, []);
}

/** Returns the id of the record that an event refers to, if any. */
export const eventRecordId = (data: unknown) => (data as { data?: { id?: string } } | null)?.data?.id;
