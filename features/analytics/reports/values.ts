import { idsOf, type BlockFilters, type Details } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import { addMonths } from "#common/calendarDays.ts";
import type { AnalyticsFrequency } from "#common/records/analyticSchedule.ts";
import type { AnalyticsOptions } from "#common/records/analyticSchema.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { toDay } from "#kit/form/day.ts";
import { writePeriodDay, type PeriodDay } from "#kit/form/periodDay.ts";
import { byOrdering, sectionsInOrder, toSentDetails } from "../schemas/values.ts";
import type { BlockEntry, ReportEntry, SchemaEntry } from "../store.ts";
import { timestampOn } from "./dates.ts";

/** The form values of a block. The keys of `details` and `options` are ids of the schema's fields. */
export type BlockValues = {
  name: string;
  schema_id: Id;
  /** First and last day. A schedule uses `periodMetric` and `periodValue` instead. */
  date_range: DateValue[];
  /** Filters of each figure. */
  details: Record<Id, Details>;
  options: Record<Id, AnalyticsOptions>;
  /** Limits all figures of the block to certain employees. */
  filters: BlockFilters;
  periodMetric: AnalyticsFrequency | "";
  periodValue: string | number;
};

export type ReportValues = {
  name: string;
  description: string | null;
  /** Whether the report is created later, on `firstReportDate`, instead of immediately. */
  schedule: boolean;
  /** Whether the report can have several blocks. */
  multi: boolean;
  /** Whether a scheduled report is repeated with the frequency below. */
  regular: boolean;
  frequencyMetric: AnalyticsFrequency | "";
  /** Number of days, weeks, months or years between two reports. */
  frequencyValue: string | number;
  /** Day of the week, month or year on which the reports are created. */
  frequencyValueDetails: PeriodDay;
  firstReportDate: DateValue;
  blocks: BlockValues[];
};

export const newBlock: BlockValues = {
  name: "",
  schema_id: "",
  date_range: [],
  details: {},
  options: {},
  filters: {},
  periodMetric: "",
  periodValue: "",
};

/** Drafts contain the period only of blocks that have one. */
export const draftFields = {
  blocks: {
    row: newBlock,
    toDraft: ({ periodMetric, periodValue, ...block }: BlockValues) => (periodMetric ? { ...block, periodMetric, periodValue } : block),
  },
};

export const emptyReport: ReportValues = {
  name: "",
  description: "",
  schedule: false,
  multi: false,
  regular: false,
  frequencyMetric: "",
  frequencyValue: "",
  frequencyValueDetails: null,
  firstReportDate: null,
  blocks: [],
};

export const fieldsOf = (schema: Pick<SchemaEntry, "sections">) => sectionsInOrder(schema).flatMap(({ fields }) => fields);
export type SchemaField = ReturnType<typeof fieldsOf>[number];

/** Returns the names of a figure's filters. */
export const detailNamesOf = ({ details, required_details: required = [] }: SchemaField) =>
  [...new Set([...Object.keys(details ?? {}), ...required])] as (keyof Details)[];

/** Checks whether a block can be limited to certain employees. Only figures about employees on a single day support it. */
export const supportsFilters = ({ entity, period }: SchemaEntry) => entity === "User" && period === "instance";

const mergePresets = <V extends object>(values: Record<Id, V> = {}, presets: [Id, V][]): Record<Id, V> => ({
  ...values,
  ...Object.fromEntries(
    presets.filter(([, preset]) => Object.keys(preset).length).map(([id, preset]) => [id, { ...preset, ...values[id] }]),
  ),
});

/** Fills what is empty in the block: details and options with the schema's defaults, and the dates with the last month. */
export function withPresets(
  { details, options, date_range: days }: BlockValues,
  schema: SchemaEntry,
  today: string,
): Pick<BlockValues, "details" | "options" | "date_range"> {
  const fields = fieldsOf(schema);
  return {
    details: mergePresets(
      details,
      fields.map((field) => [field.id, field.details ?? {}]),
    ),
    options: mergePresets(
      options,
      fields.map((field) => [field.id, field.options ?? {}]),
    ),
    date_range: schema.period === "instance" ? days : [days[0] ?? addMonths(today, -1), days[1] ?? today],
  };
}

function toBlockValues({ name, schema, fieldsValues, filters }: BlockEntry): BlockValues {
  const figures = fieldsValues ?? [];
  // all figures of a block cover the same days
  const [first] = figures;
  const byField = <V>(read: (figure: (typeof figures)[number]) => V | null | undefined): Record<Id, V> =>
    Object.fromEntries(
      figures.flatMap((figure) => {
        const value = read(figure);
        return figure.field && value && Object.keys(value).length ? [[figure.field.id, value]] : [];
      }),
    );
  return {
    ...newBlock,
    name: name ?? "",
    schema_id: schema?.id ?? "",
    date_range: schema?.period === "instance" ? [] : [toDay(first?.start), toDay(first?.end)],
    // without filters of its own, a figure had the default filters of the schema
    details: byField(({ details, field }) => (Object.keys(details ?? {}).length ? details : field?.details)),
    options: byField(({ options }) => (options ? (JSON.parse(options) as AnalyticsOptions) : undefined)),
    filters: filters ?? {},
  };
}

/** Converts an existing report to form values for a new one. */
export function toReportValues({ name, description, blocks }: ReportEntry): Partial<ReportValues> {
  const copied = (blocks ?? []).toSorted(byOrdering).map(toBlockValues);
  return { name, description: description ?? "", multi: copied.length > 1, blocks: copied };
}

type FindSchema = (id: Id) => SchemaEntry | undefined;

const sentDetails = (details: BlockValues["details"]) =>
  Object.fromEntries(Object.entries(details).map(([id, fieldDetails]) => [id, toSentDetails(fieldDetails)]));

/** Returns the filters if the schema supports them. Otherwise they were entered for a previous schema, and the form hides them. */
const sentFilters = ({ filters }: BlockValues, schema?: SchemaEntry) =>
  schema && supportsFilters(schema)
    ? { filters: Object.fromEntries(Object.entries(filters).filter(([, ids]) => idsOf(ids).length > 0)) as BlockFilters }
    : {};

/** Converts form values to the request for a single report. */
export const toReportBody = ({ name, description, blocks }: ReportValues, findSchema: FindSchema, today: string) => ({
  name,
  description,
  blocks: blocks.map((block, ordering) => {
    const schema = findSchema(block.schema_id);
    return {
      name: block.name,
      schema_id: block.schema_id,
      date_range: schema?.period === "instance" ? [today] : block.date_range.map(toDay),
      details: sentDetails(block.details),
      options: block.options,
      ...sentFilters(block, schema),
      ordering,
    };
  }),
});

/** Converts form values to the request for a schedule. Its reports are created at the time of day of `now`. */
export function toScheduleBody(values: ReportValues, findSchema: FindSchema, zone: string, now?: number) {
  const { name, description, regular, frequencyMetric, frequencyValue, frequencyValueDetails, blocks, firstReportDate } = values;
  return {
    name,
    description,
    regular,
    frequencyMetric: regular ? frequencyMetric : null,
    frequencyValue: regular ? Number(frequencyValue) : null,
    frequencyValueDetails: regular ? writePeriodDay(frequencyValueDetails) : null,
    data: blocks.map((block, ordering) => {
      const schema = findSchema(block.schema_id);
      const isRange = schema?.period === "range";
      return {
        blockName: block.name,
        schemaId: block.schema_id,
        periodMetric: isRange ? block.periodMetric : null,
        periodValue: isRange ? Number(block.periodValue) : null,
        details: sentDetails(block.details),
        options: block.options,
        ...sentFilters(block, schema),
        ordering,
      };
    }),
    nextReportAt: timestampOn(toDay(firstReportDate)!, zone, now),
  };
}
