/*
 * Declares the notice for a finished report: its link is built from the report's id, its single
 * line is the name.
 */
import type { Id } from "../api.ts";
import { declareNotice } from "../notice.ts";

/** Somebody's report has its figures. */
export const reportReady = declareNotice<{ report_id: Id; report_name: string }>("report_is_ready", {
  event: "analytics:report.notification.is_ready",
  words: "analytics:notices.ready",
  leadsTo: ({ report_id: id }) => `/analytics/reports/${id}`,
  tells: ({ report_name: name }) => [name],
  message: () => "on",
});
