import { idsOf } from "#common/analyticsDetails.ts";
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
import { startOfDay, zoneOf } from "../../engine/calendar.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Job } from "../../engine/jobs.ts";
import { createNotifier } from "../../engine/notifications.ts";
import { HttpError } from "../../engine/httpError.ts";
import type { Resource } from "../../engine/resource.ts";
import { broadcastChange } from "../../engine/writing.ts";
import { requiredDetailsOf } from "./catalogue.ts";
import { countFigures } from "./figures/count.ts";
import type { AnalyticsQuery } from "./figures/figureData.ts";
import { reportKeys } from "./permissions.ts";

const readyNotifier = createNotifier(reportReady, (_, { person }) => person.canAny(reportKeys));

/** Checks for a figure without a required filter. It was added to the schema after the report had been scheduled. */
const isIncomplete = (store: Store, { fieldId, details }: AnalyticsFieldValue) =>
  requiredDetailsOf(store.get(analyticSectionField, fieldId!)!.property).some((name) => idsOf(details[name]).length === 0);

/** Returns the figures of a report, without incomplete ones and those whose filters refer only to deleted records. */
export const figuresOf = (store: Store, report: Id): AnalyticsFieldValue[] =>
  store
    .find(analyticSectionFieldValue, "lost IS NOT 'all' AND blockId IN (SELECT id FROM analyticBlock WHERE reportId = ?)", report)
    .filter((figure) => !isIncomplete(store, figure));

/** Returns the query of a figure. */
export function toAnalyticsQuery(store: Store, { blockId, fieldId, details, options, start, end }: AnalyticsFieldValue): AnalyticsQuery {
  const [from, to] = [start!.slice(0, 10), end!.slice(0, 10)];
  return {
    property: store.get(analyticSectionField, fieldId!)!.property,
    from,
    to,
    // The period as timestamps: it ends with the start of the day after `to`.
    since: startOfDay(store, from)!,
    until: startOfDay(store, to, 1)!,
    details,
    filters: store.get(analyticBlock, blockId)!.filters,
    xRange: (options ? (JSON.parse(options) as AnalyticsOptions) : {}).xRange || undefined,
    now: store.now().toISOString(),
    zone: zoneOf(store),
  };
}

/** Calculates the figures of a report. A failure is final, except after a shutdown or a lack of capacity. */
export const calculationJob = (kind: Resource<typeof analyticReport>): Job => ({
  async runOutside({ service, tenant, payload, signal }) {
    const { store } = tenant;
    const { report: id, by } = payload as { report: Id; by: Id };
    const figures = figuresOf(store, id);
    let results: string[] | undefined;
    try {
      const queries = figures.map((figure) => toAnalyticsQuery(store, figure));
      results = await countFigures({ service, store }, queries);
    } catch (error) {
      // Jobs that throw run again.
      const isBusy = error instanceof HttpError && error.status === 429;
      if (signal.aborted || isBusy) throw error;
      service.report(error);
    }
    store.transaction(() => {
      const report: AnalyticsReport | undefined = store.get(analyticReport, id);
      if (report?.status !== "pending") return;
      results?.forEach((value, index) => store.update(analyticSectionFieldValue, figures[index]!.id, { value }));
      store.update(analyticReport, id, { status: results ? "ready" : "error" });
      broadcastChange({ service, tenant }, kind, id);
      if (results) readyNotifier.send({ service, tenant }, { report_id: id, report_name: report.name }, [by]);
    });
  },
});
