/*
 * Turns a request for an analytics report into a stored report and a background job. The blocks
 * are sorted, read into typed values and checked as a whole before anything is written, so a
 * faulty block leaves no partial report. A request repeated with the same idempotency key gets the
 * report that already exists. `readBlocks` and `checkBlocks` are exported separately; the first
 * limits the number of blocks, the second the number of figures, which is known only once the
 * schemas are loaded.
 */
import { isRow } from "../../engine/rows.ts";
import { idsOf, type BlockFilters, type Details } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import { addDays } from "#common/calendarDays.ts";
import { day } from "#common/record.ts";
import { analyticBlock, analyticReport } from "#common/records/analyticReport.ts";
import { analyticSchema, type AnalyticsOptions, type AnalyticsSchema } from "#common/records/analyticSchema.ts";
import { textOf } from "#common/values.ts";
import { dayOf } from "../../engine/calendar.ts";
import type { Call } from "../../engine/call.ts";
import { readChange, readField } from "../../engine/data/change.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import { changeResponse } from "../../engine/records.ts";
import { forbidden, invalidFields, attributeErrorsTo } from "../../engine/httpError.ts";
import type { Resource } from "../../engine/resource.ts";
import { idFromIdempotencyKey } from "../../engine/writing.ts";
import { requiredDetailsOf } from "./catalogue.ts";
import { withoutDeletedRecords } from "./withoutDeletedRecords.ts";
import { detailsFor, toBlockFilters, makeReport, optionsFor, type RequestedBlock } from "./makeReport.ts";
import { fieldsOf } from "./sections.ts";
import { maxSteps, stepsOf } from "./steps.ts";

const errorMessages = {
  reversed: {
    en: "The first day must not lie after the last one",
    ua: "Перший день не може бути пізніше останнього",
    ru: "Первый день не может быть позже последнего",
  },
  future: { en: "These days are still to come", ua: "Ці дні ще не настали", ru: "Эти дни еще не наступили" },
  tooEarly: {
    en: "A report begins in the year 1900 at the earliest",
    ua: "Звіт може починатися щонайраніше з 1900 року",
    ru: "Отчет может начинаться не раньше 1900 года",
  },
  tooManyBars: {
    en: "This diagram would have more than a hundred bars. Please choose a longer time step",
    ua: "Ця діаграма мала б понад сто стовпців. Виберіть більший часовий крок",
    ru: "В этой диаграмме было бы больше ста столбцов. Выберите более крупный шаг времени",
  },
  missingDetails: {
    en: "A figure of this schema needs details that are not chosen",
    ua: "Для показника цієї схеми не обрано потрібних деталей",
    ru: "Для показателя этой схемы не выбраны нужные детали",
  },
  tooLarge: {
    en: "A report has 100 blocks and 1000 figures at most",
    ua: "У звіті може бути щонайбільше 100 блоків і 1000 показників",
    ru: "В отчете может быть не больше 100 блоков и 1000 показателей",
  },
};
/**
 * The texts of `tooLarge` repeat these numbers and must change with them.
 */
const [maxBlocks, maxFigures] = [100, 1000];

/**
 * Replaces anything that is not a row with an empty object, so that callers can read members
 * without a check. The type `T` is only asserted: the members can still hold any value.
 */
export const asRecord = <T extends object>(sent: unknown): T => (isRow(sent) ? sent : {}) as T;

/** Returns the blocks of a request. */
export function readBlocks(sent: unknown): Row[] {
  const blocks = Array.isArray(sent) ? sent.map((block) => asRecord<Row>(block)) : [];
  if (blocks.length === 0) throw invalidFields({ blocks: "required" });
  if (blocks.length > maxBlocks) throw invalidFields({ blocks: [{ message: errorMessages.tooLarge }] });
  return blocks;
}

/** Throws for blocks that cannot be calculated or are too large. */
export function checkBlocks(store: Store, blocks: RequestedBlock[]): void {
  // A schema used by two blocks counts twice, since each block gets its own figures.
  const figures = blocks.reduce((sum, { schema }) => sum + fieldsOf(store, schema.id).length, 0);
  if (figures > maxFigures) throw invalidFields({ blocks: [{ message: errorMessages.tooLarge }] });
  for (const block of blocks) checkBlock(store, block);
}

function checkBlock(store: Store, { schema, from, to, details, options }: RequestedBlock): void {
  // A mistyped year such as 0202 would lead to a calculation for many days.
  if (from < "1900") throw invalidFields({ date_range: [{ message: errorMessages.tooEarly }] });
  for (const field of fieldsOf(store, schema.id)) {
    // Checks the details that `makeBlock` will store. A required detail whose records were all
    // deleted therefore counts as missing.
    const existingDetails = withoutDeletedRecords(store, detailsFor(schema, field, details[field.id]));
    if (requiredDetailsOf(field.property).some((name) => idsOf(existingDetails[name]).length === 0))
      throw invalidFields({ details: [{ message: errorMessages.missingDetails }] });
    // Uses the merged options, because the time step can come from the schema as well as from the
    // block.
    const { xRange } = optionsFor(field, options[field.id]);
    if (xRange && stepsOf(from, to, xRange).length > maxSteps) throw invalidFields({ options: [{ message: errorMessages.tooManyBars }] });
  }
}

/** Reads the first and last day of a block. A schema for a single day always uses today. */
function readDays({ store, now }: Call, { period }: AnalyticsSchema, sent: unknown): { from: string; to: string } {
  const today = dayOf(store, now);
  const days = Array.isArray(sent) ? sent : [sent];
  // Keeps the first ten characters, so "2024-05-01T00:00:00.000Z" is read as "2024-05-01". A
  // single value fills only `from`, which is enough for a schema for a single day.
  const [from, to] = days.slice(0, 2).map((one) => readField("date_range", day({ required: true }), textOf(one).slice(0, 10)));
  if (period === "instance") {
    // In the user's time zone, today can be the company's previous or next day.
    const isUsersToday = !!from && addDays(today, -1) <= from && from <= addDays(today, 1);
    // Any other day is replaced with today without an error.
    return isUsersToday ? { from, to: from } : { from: today, to: today };
  }
  if (!from || !to) throw invalidFields({ date_range: "required" });
  if (from > to) throw invalidFields({ date_range: [{ message: errorMessages.reversed }] });
  // Tomorrow is still accepted, because the user's time zone can be a day ahead of the company's.
  if (to > addDays(today, 1)) throw invalidFields({ date_range: [{ message: errorMessages.future }] });
  return { from, to };
}

function readBlock(call: Call, sent: Row): RequestedBlock {
  // An id that is not a text is not looked up, and leads to the same error as an unknown one.
  const schema = typeof sent.schema_id === "string" ? call.store.get(analyticSchema, sent.schema_id) : undefined;
  if (!schema) throw invalidFields({ schema_id: "unknown" });
  return {
    name: readField("name", analyticBlock.fields.name, sent.name),
    schema,
    ...readDays(call, schema, sent.date_range),
    details: asRecord<Record<Id, Details>>(sent.details),
    options: asRecord<Record<Id, AnalyticsOptions>>(sent.options),
    filters: toBlockFilters(asRecord<BlockFilters>(sent.filters)),
  };
}

/** Creates a report, which is calculated in the background. */
export function orderReport(call: Call, kind: Resource<typeof analyticReport>) {
  const { store, person, body, service } = call;
  if (!person.can("analytics.reports.write")) throw forbidden();
  const newId = idFromIdempotencyKey(call, kind);
  const isRepeatedRequest = newId && store.get(analyticReport, newId);
  // Returns before the body is read, so a repeated request creates neither a second report nor a
  // second job.
  if (isRepeatedRequest) return changeResponse(call, kind, newId);
  const { name, description } = readChange(store, analyticReport, {
    name: body.name ?? null,
    description: body.description ?? null,
  }).values;
  // Blocks without an ordering count as 0, and equal ones stay in the order sent. The positions
  // after sorting are what gets stored: blocks with 5, 2 and none become none, 2, 5 and are saved
  // as 0, 1, 2.
  const sent = readBlocks(body.blocks).toSorted((one, other) => Number(one.ordering ?? 0) - Number(other.ordering ?? 0));
  // All blocks are read before the check, which needs their schemas to add up the figures.
  const blocks = attributeErrorsTo("blocks", () => {
    const read = sent.map((block) => readBlock(call, block));
    checkBlocks(store, read);
    return read;
  });
  const id = makeReport(store, { id: newId, name: name!, description: description ?? null, by: person.id }, blocks);
  const response = changeResponse(call, kind, id);
  // Starts the calculation without waiting for it. This must follow `makeReport`, which stores the
  // job together with the report.
  void service.jobs.runDue();
  return response;
}
