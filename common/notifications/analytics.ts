import type { Id } from "../api.ts";
import { declareNotification, onScreenTexts } from "../notification.ts";

/** Sent when a report is calculated. */
export const reportReady = declareNotification<{ report_id: Id; report_name: string }>("report_is_ready", {
  event: "analytics:report.notification.is_ready",
  translationKey: "analytics:notices.ready",
  // People who can only order reports have no access to the page of a report.
  linkTo: ({ report_id: id }, can) => (can("analytics.reports.read") ? `/analytics/reports/${id}` : undefined),
  lines: ({ report_name: name }) => [name],
  messageTextsKey: onScreenTexts,
});
