import { eventOf } from "#common/notification.ts";
import { reportReady } from "#common/notifications/analytics.ts";
import type { Id } from "#common/api.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { applyRemoteChange } from "#core/requests/requests.ts";
import { reports } from "../store.ts";

/** Reloads a displayed report when its results are ready. Servers can announce this only with the notification. */
export function useReadyReportsWorker() {
  const { load, get } = reports.hooks.useOperations();
  useServerEvents({
    [eventOf(reportReady)](payload) {
      const id = (payload as { data?: { report_id?: Id } } | null)?.data?.report_id;
      // also if the event overtakes the response with the new report
      if (id) applyRemoteChange(id, () => void (get(id)?.status === "pending" && load(id)));
    },
  });
}
