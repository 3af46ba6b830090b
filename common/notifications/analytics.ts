import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";

/** Somebody's report has its figures. */
export const reportReady = declareNotification<{ report_id: Id; report_name: string }>("report_is_ready", {
  event: "analytics:report.notification.is_ready",
  words: "analytics:notices.ready",
  // whoever may only order reports has no page of one
  leadsTo: ({ report_id: id }, can) => (can("analytics.reports.read") ? `/analytics/reports/${id}` : undefined),
  tells: ({ report_name: name }) => [name],
  message: () => "on",
});
