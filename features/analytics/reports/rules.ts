/*
 * Builds the validation of the report form in two layers. Fixed rules for names and the
 * description come from the record definitions, and the functions below add the checks that depend
 * on other values, on the selected schemas or on the current day. Each check is a tuple of field
 * path, text key and condition, and a truthy condition makes it an error. The branches follow what
 * the form shows, so hidden inputs are not checked.
 */
import { array, looseObject } from "valibot";
import { idsOf } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import { analyticBlock, analyticReport } from "#common/records/analyticReport.ts";
import { withFormRules, type FormError } from "#kit/form/formRules.ts";
import { isDaySet } from "#kit/form/periodDay.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { toDay } from "#kit/form/day.ts";
import type { SchemaEntry } from "../store.ts";
import { detailNamesOf, fieldsOf, type BlockValues, type ReportValues } from "./values.ts";

const feature = "analytics.reports";
const keyPrefix = "components.forms.validation";
const errorTexts = `${feature}:${keyPrefix}`;

const { name, description } = analyticReport.fields;
/**
 * Loose objects keep keys that have no rule here, such as `schedule` or a block's dates, where
 * valibot's plain `object` would drop them from the result.
 */
const fieldRules = looseObject({
  ...recordSchema({ fields: { name, description } }, feature).entries,
  blocks: array(looseObject(recordSchema({ fields: { name: analyticBlock.fields.name } }, feature, `${keyPrefix}.block`).entries)),
});

/** Maximum number of days, weeks, months or years. */
const maxCount = 1000;
/**
 * Inputs may deliver text, so the value is converted first. "12" passes; "" and null become 0 and
 * fail the minimum, "2.5" is not an integer, and 1001 is too large.
 */
const isValidCount = (value: unknown) => Number.isInteger(Number(value)) && Number(value) >= 1 && Number(value) <= maxCount;

function dateErrors(path: string, [from, to]: BlockValues["date_range"], today: string): FormError[] {
  const days = [toDay(from), toDay(to)] as const;
  // Days compare correctly as text because the year comes first. Equal days are allowed, for a
  // report about a single day, and a missing end is left to the "required" check.
  const isReversed = days[0] && days[1] && days[0] > days[1];
  // Both ends get the error for a reversed range: from 2026-06-12 to 2026-06-10 marks index 0 and
  // index 1.
  return days.flatMap((day, index): FormError[] => [
    [`${path}.date_range.${index}`, `${errorTexts}.date.required`, !day],
    [`${path}.date_range.${index}`, `${errorTexts}.date.lessCurrentDate`, day && day > today],
    [`${path}.date_range.${index}`, `${errorTexts}.date.fromLessTo`, isReversed],
  ]);
}

function blockErrors(block: BlockValues, path: string, schema: SchemaEntry | undefined, schedule: boolean, today: string): FormError[] {
  // no schema is selected, or the selected one was deleted
  if (!schema) return [[`${path}.schema_id`, `${errorTexts}.schema_id.required`, true]];
  const detailErrors = fieldsOf(schema).flatMap((field) =>
    detailNamesOf(field).map((detail): FormError => {
      // Undefined when the schema lists no required details, which counts as no error.
      const isRequired = field.required_details?.includes(detail);
      const selectedIds = idsOf(block.details[field.id]?.[detail]);
      return [`${path}.details.${field.id}.${detail}`, `${errorTexts}.${detail}.required`, isRequired && !selectedIds.length];
    }),
  );
  // The day of an "instance" report is not entered by the user, so neither dates nor a period are
  // checked, even if values from a previous schema remain in the block.
  if (schema.period === "instance") return detailErrors;
  if (!schedule) return [...detailErrors, ...dateErrors(path, block.date_range, today)];
  return [
    ...detailErrors,
    [`${path}.periodMetric`, `${errorTexts}.metric.required`, !block.periodMetric],
    [`${path}.periodValue`, `${errorTexts}.count.min`, !isValidCount(block.periodValue)],
  ];
}

function scheduleErrors(values: ReportValues, today: string): FormError[] {
  const { regular, frequencyMetric, frequencyValue, frequencyValueDetails: periodDay, firstReportDate } = values;
  const day = toDay(firstReportDate);
  // Also true while no unit is selected, so an empty frequency can report the missing unit and the
  // missing day together. Daily schedules store null as their day and must be exempt.
  const needsPeriodDay = regular && frequencyMetric !== "daily";
  return [
    ["firstReportDate", `${errorTexts}.date.required`, !day],
    ["firstReportDate", `${errorTexts}.date.past`, day && day < today],
    ["frequencyMetric", `${errorTexts}.metric.required`, regular && !frequencyMetric],
    ["frequencyValue", `${errorTexts}.count.min`, regular && !isValidCount(frequencyValue)],
    ["frequencyValueDetails", `${errorTexts}.frequencyValueDetails.required`, needsPeriodDay && !isDaySet(periodDay)],
  ];
}

/** Creates the validation rules for a report or a schedule, which depend on the schemas of its blocks. */
export const reportRules = (findSchema: (id: Id) => SchemaEntry | undefined, today: string) =>
  withFormRules<ReportValues>(fieldRules, (values) => [
    ["blocks", `${feature}:components.form.multiReportsField.alert.error`, !values.blocks.length],
    ...(values.schedule ? scheduleErrors(values, today) : []),
    ...values.blocks.flatMap((block, index) => blockErrors(block, `blocks.${index}`, findSchema(block.schema_id), values.schedule, today)),
  ]);
