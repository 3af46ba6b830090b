import { blockFilters, idsOf, toDetail, type BlockFilters, type Details } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import { analyticBlock, analyticReport, analyticSectionFieldValue } from "#common/records/analyticReport.ts";
import { analyticSection, analyticSectionField, type AnalyticsOptions, type AnalyticsSchema } from "#common/records/analyticSchema.ts";
import { addJob } from "../../engine/jobs.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Stored } from "../../engine/data/table.ts";
import { detailsOf, specOf, type SchemaKind } from "./catalogue.ts";
import { lossOf, withoutDeletedRecords } from "./withoutDeletedRecords.ts";

/** A block of a new report: the figures of a schema for a period. Details and options are keyed by the ids of the schema's fields. */
export type RequestedBlock = {
  name: string | null;
  schema: AnalyticsSchema;
  from: string;
  to: string;
  details: Record<Id, Details | undefined>;
  options: Record<Id, AnalyticsOptions | undefined>;
  filters: BlockFilters;
};

/** Returns the details of a figure: the records, such as skills, to which it is limited. Those of the block replace those of the schema. */
export function detailsFor(kind: SchemaKind, field: Stored<typeof analyticSectionField>, blockDetails: Details = {}): Details {
  const names = detailsOf(specOf(kind, field.category, field.property));
  return Object.fromEntries(names.map((name) => [name, toDetail(name, blockDetails[name] ?? field.details[name])]));
}

/** Returns the options of a figure. A block can only change the time step (`xRange`), and only of diagrams that have one. */
export const optionsFor = ({ options }: Stored<typeof analyticSectionField>, blockOptions: AnalyticsOptions = {}): AnalyticsOptions =>
  options.xRange ? { ...options, xRange: blockOptions.xRange || options.xRange } : options;

export const toBlockFilters = (sent: BlockFilters): BlockFilters =>
  Object.fromEntries(blockFilters.map((name) => [name, idsOf(sent[name])] as const).filter(([, ids]) => ids.length > 0));

const startOfDay = (day: string) => `${day}T00:00:00.000Z`;

/** Creates a block. It has its own copy of the schema's sections, because the schema can change later. */
function makeBlock(store: Store, reportId: Id, { schema, from, to, details, options, ...block }: RequestedBlock, ordering: number): void {
  const { id: schemaId, format } = schema;
  const blockId = store.insert(analyticBlock, {
    reportId,
    ordering,
    name: block.name,
    format,
    schemaId,
    filters: schema.entity === "User" ? toBlockFilters(block.filters) : {},
  });
  let figureOrdering = 0;
  for (const section of store.find(analyticSection, "schemaId = ? ORDER BY ordering", schemaId)) {
    const sectionId = store.insert(analyticSection, { blockId, name: section.name, ordering: section.ordering });
    for (const field of store.find(analyticSectionField, "sectionId = ? ORDER BY ordering", section.id)) {
      const selectedOptions = optionsFor(field, options[field.id]);
      const requestedDetails = detailsFor(schema, field, details[field.id]);
      const existingDetails = withoutDeletedRecords(store, requestedDetails);
      store.insert(analyticSectionFieldValue, {
        blockId,
        fieldId: field.id,
        sectionId,
        ordering: figureOrdering,
        details: existingDetails,
        lost: lossOf(requestedDetails, existingDetails),
        options: Object.keys(selectedOptions).length > 0 ? JSON.stringify(selectedOptions) : null,
        start: startOfDay(from),
        end: startOfDay(to),
      });
      figureOrdering += 1;
    }
  }
}

export const calculationJobName = "analytics.count";

type ReportValues = { id?: Id | undefined; name: string; description: string | null; regularReportId?: Id };

/** Stores a report without results, and returns its id. */
export function saveReport(store: Store, values: ReportValues, blocks: RequestedBlock[]): Id {
  return store.transaction(() => {
    const id = store.insert(analyticReport, values);
    for (const [ordering, block] of blocks.entries()) makeBlock(store, id, block, ordering);
    return id;
  });
}

/** Creates a report whose results are calculated in the background, and whose author is notified. */
export function makeReport(store: Store, { by, ...values }: ReportValues & { by: Id }, blocks: RequestedBlock[]): Id {
  return store.transaction(() => {
    const id = saveReport(store, values, blocks);
    addJob(store, calculationJobName, store.now(), { report: id, by });
    return id;
  });
}
