import { useEffect, useRef } from "react";
import { eventOf, type NotificationDeclaration, type NotificationLine } from "#common/notification.ts";
import { useOnlineStatus } from "#core/hooks/useOnlineStatus.ts";
import { formatDaySpan } from "#core/i18n/days.ts";
import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { sseClient, streamReopened } from "#core/live/SseClient.ts";
import { isNotification, useServerEvents } from "#core/live/useSse.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { useResponseSnackbars } from "#kit/section/useRecordWorker.ts";
import { allNotifications, featureOf, translateLine } from "./notificationParts.tsx";
import { useSettingsResponse } from "./settings.ts";
import { useNotificationOperations, useNotificationsResponse } from "./store.ts";

const hasDays = (line: NotificationLine | null | undefined) => typeof line === "object" && !!line && "days" in line;

/**
 * Returns the message that appears when a notification arrives. Notifications without separate texts for it (`messageTextsKey`) show the
 * same texts as in the list of notifications.
 */
function messageOf(notification: NotificationDeclaration, data: object) {
  const { translationKey, messageTextsKey } = notification;
  const declaredLines = notification.lines?.(data) ?? [];
  if (messageTextsKey) {
    const messageKey = `${translationKey}.${messageTextsKey(data)}`;
    const dateLine = declaredLines.find(hasDays);
    const days = dateLine && formatDaySpan(...dateLine.days);
    return { title: translate(`${messageKey}.title`), message: translate(`${messageKey}.message`, { ...data, days }) };
  }
  const lines = declaredLines.map((line) => translateLine(line, notification, translate));
  return { title: translate(`${translationKey}.title`, { ...data }), message: lines.filter(Boolean).join("\n") };
}

/** Delay in milliseconds before counting, so that several notifications are counted once. */
const countDelay = 1000;

function useUnreadCountUpdates() {
  const { updateCount } = useNotificationOperations();
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    function scheduleCount(name: string) {
      if (!isNotification(name) && name !== streamReopened) return;
      clearTimeout(timer);
      timer = setTimeout(updateCount, countDelay);
    }
    const unsubscribe = sseClient.subscribe(scheduleCount);
    // also counts notifications that arrived before this worker started
    sseClient.catchUp(scheduleCount);
    return () => {
      unsubscribe();
      clearTimeout(timer);
    };
  }, [updateCount]);
}

/** Shows a message when the connection is lost, and when it is restored. */
function useConnectionMessages() {
  const { show } = useSnackbarInitiator();
  const isOnline = useOnlineStatus();
  const wasLost = useRef(false);
  useEffect(() => {
    // the texts must be loaded before the connection is lost
    void loadNamespaces("notifications").then(() => {
      if (isOnline && !wasLost.current) return;
      wasLost.current = !isOnline;
      const text = `notifications:module.notification.${isOnline ? "online" : "offline"}`;
      show({ title: translate(`${text}.title`), message: translate(`${text}.message`) }, isOnline ? "success" : "warning");
    });
  }, [isOnline, show]);
}

/** Shows new notifications, updates the number of unread ones, and reports the state of the connection. */
export function useNotificationsWorker() {
  const { show } = useSnackbarInitiator();
  useUnreadCountUpdates();
  useConnectionMessages();
  useResponseSnackbars("notifications", useNotificationsResponse());
  useResponseSnackbars("notifications", useSettingsResponse());
  const handleEvent = (notification: NotificationDeclaration) => async (payload: unknown) => {
    const data = (payload as { data?: object } | null)?.data;
    if (!data) return;
    await loadNamespaces(featureOf(notification));
    show(messageOf(notification, data), "info");
  };
  useServerEvents(Object.fromEntries(allNotifications.map((declaration) => [eventOf(declaration), handleEvent(declaration)])));
}
