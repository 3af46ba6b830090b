import { analyticRegularReport, analyticRegularReportData } from "#common/records/analyticSchedule.ts";
import type { Feature } from "../../engine/feature.ts";
import type { Resource } from "../../engine/resource.ts";
import { knownBy, reportKeys } from "./rights.ts";

export const scheduleKind: Resource<typeof analyticRegularReport> = {
  record: analyticRegularReport,
  ...knownBy(reportKeys),
  write: "analytics.reports.write",
  event: false,
};

/** Reports that come by themselves. */
export const schedules: Feature = {
  kinds: [scheduleKind, { record: analyticRegularReportData, brings: ["schema"], indexes: [["regularReportId"], ["schemaId"]] }],
};
