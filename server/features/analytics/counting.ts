/*
 * Turns the stored figures of an ordered report into queries, has them counted, and stores the
 * results with the new status of the report. The counting happens outside the transaction; the
 * transaction afterwards checks the report again and writes everything together. Whoever is named
 * in the payload hears about a successful result only.
 */
import type { Id } from "#common/api.ts";
import { reportReady } from "#common/notifications/analytics.ts";
import {
  analyticBlock,
  analyticReport,
  analyticSectionFieldValue,
  type AnalyticsFieldValue,
  type AnalyticsReport,
} from "#common/records/analyticReport.ts";
import { analyticSectionField, type AnalyticsOptions } from "#common/records/analyticSchema.ts";
import { startOf, zoneOf } from "../../engine/calendar.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Job } from "../../engine/jobs.ts";
import { createNotifier } from "../../engine/notifications.ts";
import { HttpError } from "../../engine/refusal.ts";
import type { Resource } from "../../engine/resource.ts";
import { broadcastChange } from "../../engine/writing.ts";
import { countFigures } from "./figures/count.ts";
import type { AnalyticsQuery } from "./figures/facts.ts";
import { reportKeys } from "./permissions.ts";

const tellReady = createNotifier(reportReady, (_, { person }) => person.canAny(reportKeys));

/** Returns the figures of a report that can be calculated. */
export const valuesOf = (store: Store, report: Id): AnalyticsFieldValue[] =>
  store.find(analyticSectionFieldValue, "lost IS NOT 'all' AND blockId IN (SELECT id FROM analyticBlock WHERE reportId = ?)", report);

/** Returns the query of a figure. */
export function toAnalyticsQuery(store: Store, { blockId, fieldId, details, options, start, end }: AnalyticsFieldValue): AnalyticsQuery {
  // Keeps the date of a timestamp: the first ten characters, as in "2026-06-30". Both ends have to
  // be set, since a missing one would throw here.
  const [from, to] = [start!.slice(0, 10), end!.slice(0, 10)];
  return {
    property: store.get(analyticSectionField, fieldId!)!.property,
    from,
    to,
    since: startOf(store, from)!,
    until: startOf(store, to, 1)!,
    details,
    filters: store.get(analyticBlock, blockId)!.filters,
    xRange: (options ? (JSON.parse(options) as AnalyticsOptions) : {}).xRange || undefined,
    now: store.now().toISOString(),
    zone: zoneOf(store),
  };
}

/** Calculates the figures of a report. Failures are stored and not retried. */
export const counting = (kind: Resource<typeof analyticReport>): Job => ({
  async runOutside({ service, tenant, payload, signal }) {
    const { store } = tenant;
    const { report: id, by } = payload as { report: Id; by: Id };
    const values = valuesOf(store, id);
    // Stays undefined if the counting fails, and this decides on the status below. A report
    // without any figures gets an empty list, which is truthy, so it becomes "ready".
    let found: string[] | undefined;
    try {
      const asked = values.map((value) => toAnalyticsQuery(store, value));
      found = await countFigures({ service, store }, asked);
    } catch (error) {
      // Retries after a shutdown or if there is no capacity.
      if (signal.aborted || (error instanceof HttpError && error.status === 429)) throw error;
      service.report(error);
    }
    // The report is read again, because it may have been deleted or have changed its status during
    // the counting. In both cases the results are dropped.
    store.transaction(() => {
      const report: AnalyticsReport | undefined = store.get(analyticReport, id);
      if (report?.status !== "pending") return;
      // Results are matched to figures by position, so `countFigures` has to return one result per
      // query, in the order of the queries.
      found?.forEach((value, place) => store.update(analyticSectionFieldValue, values[place]!.id, { value }));
      store.update(analyticReport, id, { status: found ? "ready" : "error" });
      broadcastChange({ service, tenant }, kind, id);
      if (found) tellReady.send({ service, tenant }, { report_id: id, report_name: report.name }, [by]);
    });
  },
});
