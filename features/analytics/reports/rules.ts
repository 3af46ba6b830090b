import { array, looseObject } from "valibot";
import { idsOf } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import { analyticBlock, analyticReport } from "#common/records/analyticReport.ts";
import { withFormRules, type FormError } from "#kit/form/jointRules.ts";
import { isDaySet } from "#kit/form/periodDay.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { toDay } from "#kit/form/day.ts";
import type { SchemaEntry } from "../store.ts";
import { detailsOf, fieldsOf, type BlockValues, type ReportValues } from "./values.ts";

const feature = "analytics.reports";
const place = "components.forms.validation";
const words = `${feature}:${place}`;

const { name, description } = analyticReport.fields;
const properties = looseObject({
  ...recordSchema({ fields: { name, description } }, feature).entries,
  blocks: array(looseObject(recordSchema({ fields: { name: analyticBlock.fields.name } }, feature, `${place}.block`).entries)),
});

const most = 1000;
const isCount = (value: unknown) => Number.isInteger(Number(value)) && Number(value) >= 1 && Number(value) <= most;

function faultsOfDays(at: string, [from, to]: BlockValues["date_range"], today: string): FormError[] {
  const days = [toDay(from), toDay(to)] as const;
  const isReversed = days[0] && days[1] && days[0] > days[1];
  return days.flatMap((day, index): FormError[] => [
    [`${at}.date_range.${index}`, `${words}.date.required`, !day],
    [`${at}.date_range.${index}`, `${words}.date.lessCurrentDate`, day && day > today],
    [`${at}.date_range.${index}`, `${words}.date.fromLessTo`, isReversed],
  ]);
}

function faultsOfBlock(block: BlockValues, at: string, schema: SchemaEntry | undefined, schedule: boolean, today: string): FormError[] {
  // a schema that was deleted meanwhile counts as missing
  if (!schema) return [[`${at}.schema_id`, `${words}.schema_id.required`, true]];
  const missing = fieldsOf(schema).flatMap((field) =>
    detailsOf(field).map((detail): FormError => {
      const isNeeded = field.required_details?.includes(detail);
      const held = idsOf(block.details[field.id]?.[detail]);
      return [`${at}.details.${field.id}.${detail}`, `${words}.${detail}.required`, isNeeded && !held.length];
    }),
  );
  if (schema.period === "instance") return missing;
  if (!schedule) return [...missing, ...faultsOfDays(at, block.date_range, today)];
  return [
    ...missing,
    [`${at}.periodMetric`, `${words}.metric.required`, !block.periodMetric],
    [`${at}.periodValue`, `${words}.count.min`, !isCount(block.periodValue)],
  ];
}

function faultsOfSchedule(values: ReportValues, today: string): FormError[] {
  const { regular, frequencyMetric, frequencyValue, frequencyValueDetails: details, firstReportDate } = values;
  const day = toDay(firstReportDate);
  return [
    ["firstReportDate", `${words}.date.required`, !day],
    ["firstReportDate", `${words}.date.past`, day && day < today],
    ["frequencyMetric", `${words}.metric.required`, regular && !frequencyMetric],
    ["frequencyValue", `${words}.count.min`, regular && !isCount(frequencyValue)],
    ["frequencyValueDetails", `${words}.frequencyValueDetails.required`, regular && frequencyMetric !== "daily" && !isDaySet(details)],
  ];
}

/** Creates the validation rules for a report or a schedule, which depend on the schemas of its blocks. */
export const reportRules = (find: (id: Id) => SchemaEntry | undefined, today: string) =>
  withFormRules<ReportValues>(properties, (values) => [
    ["blocks", `${feature}:components.form.multiReportsField.alert.error`, !values.blocks.length],
    ...(values.schedule ? faultsOfSchedule(values, today) : []),
    ...values.blocks.flatMap((block, index) => faultsOfBlock(block, `blocks.${index}`, find(block.schema_id), values.schedule, today)),
  ]);
