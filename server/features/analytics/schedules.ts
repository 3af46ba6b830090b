import type { BlockFilters, Details } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import { addDays, dayOfMonth, partsOf } from "#common/calendarDays.ts";
import { isPeriodDay, nextPeriodDay, type PeriodMetric } from "#common/periods.ts";
import {
  analyticRegularReport,
  analyticRegularReportData,
  type AnalyticsSchedule,
  type AnalyticsScheduleData,
} from "#common/records/analyticSchedule.ts";
import { analyticSchema, type AnalyticsOptions, type AnalyticsSchema } from "#common/records/analyticSchema.ts";
import { isDismissed, user } from "#common/records/user.ts";
import { textOf } from "#common/values.ts";
import { DateTime } from "luxon";
import { dayOf, startOfDay, zoneOf } from "../../engine/calendar.ts";
import { userRoute, type Call } from "../../engine/call.ts";
import { day } from "../../engine/clock.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import type { Feature } from "../../engine/feature.ts";
import { idempotent } from "../../engine/idempotent.ts";
import { addJob, cancelJobs, type Job } from "../../engine/jobs.ts";
import { changeResponse, listResponse, recordResponse } from "../../engine/records.ts";
import { invalidFields, attributeErrorsTo } from "../../engine/httpError.ts";
import type { Resource } from "../../engine/resource.ts";
import { personOf } from "../../engine/sessions.ts";
import { withAliases } from "../../engine/fieldAliases.ts";
import { change, create, permitted, remove } from "../../engine/writing.ts";
import { makeReport, type RequestedBlock } from "./makeReport.ts";
import { asRecord, readBlocks, checkBlocks } from "./orderReport.ts";
import { visibleWith, reportKeys } from "./permissions.ts";
import { reportKind } from "./reports.ts";

const pastDayMessage = { en: "This day is over", ua: "Цей день уже минув", ru: "Этот день уже прошел" };

/** Converts a time to the time zone of the schedule's author, or of the company if the author has no valid one. */
const localTimeOf = (store: Store, author: Id | null, moment: string): DateTime => {
  const zone = (author && store.get(user, author)?.timezone) || zoneOf(store);
  const local = DateTime.fromISO(moment, { zone });
  return local.isValid ? local : DateTime.fromISO(moment, { zone: zoneOf(store) });
};

type Period = Pick<AnalyticsScheduleData, "periodMetric" | "periodValue">;
type Frequency = Pick<AnalyticsSchedule, "frequencyMetric" | "frequencyValue" | "frequencyValueDetails">;

/**
 * Returns the period of a block, which ends on the day before the report. Monthly and yearly periods start on the day of the month for
 * which the report is scheduled, such as the 31st, so that they have no gaps or overlaps after shorter months.
 */
function daysOf({ periodMetric, periodValue }: Period, today: string, { frequencyMetric, frequencyValueDetails }: Frequency) {
  const count = periodValue ?? 1;
  const [year, month, date] = partsOf(today);
  const hasDayOfMonth = frequencyMetric === "monthly" || frequencyMetric === "yearly";
  // Monthly schedules have a day such as "31", yearly ones a date such as "02-29".
  const dayOfReport = hasDayOfMonth && frequencyValueDetails ? Number(frequencyValueDetails.split("-").at(-1)) : date;
  const from = {
    daily: () => addDays(today, -count),
    weekly: () => addDays(today, -7 * count),
    monthly: () => dayOfMonth(year, month - count, dayOfReport),
    yearly: () => dayOfMonth(year - count, month, dayOfReport),
  }[periodMetric ?? "daily"]();
  return { from, to: addDays(today, -1) };
}

type BlockData = Pick<AnalyticsScheduleData, "blockName" | "periodMetric" | "periodValue" | "details" | "options" | "filters">;

const blockOf = (schema: AnalyticsSchema, data: BlockData, today: string, frequency: Frequency): RequestedBlock => ({
  name: data.blockName,
  schema,
  ...(schema.period === "range" ? daysOf(data, today, frequency) : { from: today, to: today }),
  details: data.details,
  options: data.options,
  filters: data.filters,
});

const frequencyProperties = ["regular", "frequencyMetric", "frequencyValue", "frequencyValueDetails"];

function readFrequency({ regular, frequencyMetric: metric, frequencyValue, frequencyValueDetails }: Row): Row {
  if (regular !== true) return { regular: false, frequencyMetric: null, frequencyValue: null, frequencyValueDetails: null };
  if (!metric) throw invalidFields({ frequencyMetric: "required" });
  if (!frequencyValue)
    throw invalidFields({ frequencyValue: frequencyValue === 0 ? [{ message: "atLeast", values: { min: 1 } }] : "required" });
  const periodDay = metric === "daily" ? null : textOf(frequencyValueDetails);
  if (periodDay === "") throw invalidFields({ frequencyValueDetails: "required" });
  if (periodDay && !isPeriodDay(metric as PeriodMetric, periodDay)) throw invalidFields({ frequencyValueDetails: "day" });
  return { regular: true, frequencyMetric: metric, frequencyValue, frequencyValueDetails: periodDay };
}

function readData(store: Store, sent: unknown): Row[] {
  return readBlocks(sent).map((row, ordering) => {
    const schema = typeof row.schemaId === "string" ? store.get(analyticSchema, row.schemaId) : undefined;
    if (!schema) throw invalidFields({ schemaId: "unknown" });
    const isRange = schema.period === "range";
    const missing = isRange && (["periodMetric", "periodValue"] as const).find((property) => !row[property]);
    if (missing) throw invalidFields({ [missing]: "required" });
    return {
      blockName: row.blockName,
      schemaId: schema.id,
      periodMetric: isRange ? row.periodMetric : null,
      periodValue: isRange ? row.periodValue : null,
      details: asRecord<Record<Id, Details>>(row.details),
      options: asRecord<Record<Id, AnalyticsOptions>>(row.options),
      filters: asRecord<BlockFilters>(row.filters),
      ordering: row.ordering ?? ordering,
    };
  });
}

export const scheduleJob = "analytics.schedule";

/**
 * `firstAt` is the time of the first report. Later reports use its hour and minute, and not those of the previous report, which may have
 * been postponed because daylight saving time skipped its hour. Jobs stored by older versions lack it.
 */
type Payload = { schedule: Id; firstAt?: string };

export const scheduleKind: Resource<typeof analyticRegularReport> = {
  record: analyticRegularReport,
  ...visibleWith(reportKeys),
  write: "analytics.reports.write",
  event: false,
  readBody({ name, description, nextReportAt, status, regularReportsData, ...body }, { person, store }, schedule) {
    const isDataSent = !schedule || regularReportsData !== undefined;
    const isFrequencySent = !schedule || frequencyProperties.some((property) => property in body);
    return {
      name,
      description,
      nextReportAt,
      ...(isFrequencySent && readFrequency({ ...schedule, ...body })),
      ...(schedule ? { status } : { authorId: person.id }),
      ...(isDataSent && {
        regularReportsData: attributeErrorsTo("regularReportsData", () => readData(store, regularReportsData)),
      }),
    };
  },
  check({ store, person, now }, { values, rows }, schedule) {
    const today = localTimeOf(store, person.id, now.toISOString()).toISODate()!;
    if (values.nextReportAt && localTimeOf(store, person.id, values.nextReportAt).toISODate()! < today)
      throw invalidFields({ nextReportAt: [{ message: pastDayMessage }] });
    const frequency = { ...schedule, ...values } as Frequency;
    const blocks = (rows.regularReportsData ?? []).map(({ change }) => {
      const data = change.values as AnalyticsScheduleData;
      return blockOf(store.get(analyticSchema, data.schemaId)!, data, today, frequency);
    });
    attributeErrorsTo("regularReportsData", () => checkBlocks(store, blocks));
  },
  inTransaction({ store }, { id, change }) {
    if (!change?.values.nextReportAt && !change?.values.status) return;
    cancelJobs(store, scheduleJob, (payload) => (payload as Payload).schedule === id);
    const { status, nextReportAt: firstAt } = store.get(analyticRegularReport, id)!;
    if (status === "active") addJob(store, scheduleJob, new Date(firstAt), { schedule: id, firstAt } satisfies Payload);
  },
  // The first report can be due already.
  beforeCommit: ({ service }) => void service.jobs.runDue(),
};

/** Returns the due time of the next report, with the hour and minute of the first one. */
function nextDueTime(
  store: Store,
  { authorId, frequencyMetric, frequencyValue, frequencyValueDetails }: AnalyticsSchedule,
  previous: string,
  firstAt: string,
) {
  const local = localTimeOf(store, authorId, previous);
  const { hour, minute } = localTimeOf(store, authorId, firstAt);
  const previousDay = local.toISODate()!;
  const next = nextPeriodDay(
    { metric: frequencyMetric!, range: frequencyValue, detail: frequencyValueDetails, fromHireDate: false },
    previousDay,
    // Supplies the day if the schedule has none.
    previousDay,
  );
  const [year, month, date] = partsOf(next);
  return local.set({ year, month, day: date, hour, minute }).toUTC().toISO()!;
}

/** Creates a report with the blocks of a schedule for the days before `today`. */
const makeScheduledReport = (
  store: Store,
  schedule: AnalyticsSchedule,
  { data, today, by }: { data: AnalyticsScheduleData[]; today: string; by: Id },
): Id =>
  makeReport(
    store,
    { name: schedule.name, description: schedule.description, regularReportId: schedule.id, by },
    data.map((one) => blockOf(store.get(analyticSchema, one.schemaId)!, one, today, schedule)),
  );

const dataOf = (store: Store, schedule: Id) =>
  store.find(analyticRegularReportData, "regularReportId = ? ORDER BY ordering, _row", schedule);

/** Creates a report immediately. The schedule continues as planned. */
function createReportNow(call: Call) {
  const { store, person, now, service } = call;
  const schedule = permitted(call, scheduleKind);
  const data = dataOf(store, schedule.id);
  if (data.length === 0) throw invalidFields({ regularReportsData: "required" });
  const id = makeScheduledReport(store, schedule, { data, today: dayOf(store, now), by: person.id });
  store.beforeCommit(() => void service.jobs.runDue());
  return changeResponse(call, reportKind, id);
}

/** Creates a due report, and returns when to run again. Of several missed reports, only the last one is created. */
const createDueReport: Job = {
  run({ service, tenant, payload }) {
    const { store } = tenant;
    const { schedule: scheduleId, firstAt } = payload as Payload;
    const schedule = store.get(analyticRegularReport, scheduleId);
    if (schedule?.status !== "active") return;
    const { id, regular, authorId } = schedule;
    const archive = () => store.update(analyticRegularReport, id, { status: "archived" });
    const data = dataOf(store, id);
    const author = authorId && store.get(user, authorId);
    if (!author || isDismissed(author.status) || data.length === 0) return archive();
    const person = personOf(store, author.id);
    // A blocked author may return, so the job runs again the next day.
    if (!person) return new Date(service.clock.now().getTime() + day);
    if (!person.can("analytics.reports.write")) return archive();

    const now = service.clock.now().toISOString();
    const dayOfReport = (at: string) => localTimeOf(store, authorId, at).toISODate()!;
    // A report ends with the day before it is due. In the company's time zone, that day can end later than in the author's.
    const companyDayStart = (at: string) => startOfDay(store, dayOfReport(at))!;
    const dueAfter = (at: string) => (regular ? nextDueTime(store, schedule, at, firstAt ?? schedule.nextReportAt) : undefined);
    let due = schedule.nextReportAt;
    let next = dueAfter(due);
    // Skips a missed report if the following one can be created already.
    while (next && next <= now && companyDayStart(next) <= now) {
      due = next;
      next = dueAfter(due);
    }
    if (companyDayStart(due) > now) return new Date(companyDayStart(due));
    makeScheduledReport(store, schedule, { data, today: dayOfReport(due), by: author.id });
    if (!next) return archive();
    store.update(analyticRegularReport, id, { nextReportAt: next });
    return new Date(next);
  },
};

/** Archives schedules whose schemas were all deleted. */
export function endEmptySchedules(store: Store): void {
  store.run(
    `UPDATE analyticRegularReport SET status = 'archived'
      WHERE status = 'active' AND id NOT IN (SELECT regularReportId FROM analyticRegularReportData)`,
  );
}

const fieldAliases = { data: "regularReportsData" };

/** Reports that are created later, once or repeatedly. */
export const schedules: Feature = {
  kinds: [scheduleKind, { record: analyticRegularReportData, included: ["schema"], indexes: [["regularReportId"], ["schemaId"]] }],
  routes: [
    userRoute("GET", "/analytics/schedule", (call) => listResponse(call, scheduleKind)),
    userRoute("GET", "/analytics/schedule/:id", (call) => recordResponse(call, scheduleKind, call.params.id!)),
    userRoute(
      "POST",
      "/analytics/schedule",
      withAliases(fieldAliases, (call) => changeResponse(call, scheduleKind, create(call, scheduleKind))),
    ),
    userRoute("POST", "/analytics/schedule/generate/:id", idempotent(createReportNow)),
    userRoute(
      "PATCH",
      "/analytics/schedule/:id",
      withAliases(fieldAliases, (call) => changeResponse(call, scheduleKind, change(call, scheduleKind))),
    ),
    userRoute("DELETE", "/analytics/schedule/:id", (call) => remove(call, scheduleKind)),
  ],
  jobs: { [scheduleJob]: createDueReport },
};
