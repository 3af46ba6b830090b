// Report templates and reports of the demo company.
import type { BlockFilters, Details } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import { dayOfMonth, partsOf } from "#common/calendarDays.ts";
import { reportReady } from "#common/notifications/analytics.ts";
import { analyticReport, analyticSectionFieldValue, type AnalyticsReportStatus } from "#common/records/analyticReport.ts";
import { analyticRegularReport } from "#common/records/analyticSchedule.ts";
import { analyticSchema, type AnalyticsOptions } from "#common/records/analyticSchema.ts";
import type { Demo } from "../demo/demo.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { day } from "../engine/clock.ts";
import { addJob } from "../engine/jobs.ts";
import { lastAccess } from "../engine/sessions.ts";
import { toAnalyticsQuery, figuresOf } from "./analytics/calculationJob.ts";
import { countAll } from "./analytics/figures/count.ts";
import { schemaOf, type Kind, type Figure } from "./analytics/defaultSchemas.ts";
import { saveReport } from "./analytics/makeReport.ts";
import { scheduleJob } from "./analytics/schedules.ts";
import { fieldsOf } from "./analytics/sections.ts";
import { hoursAgo, insertPastNotifications } from "./notifications.demo.ts";
import { fillPast } from "./past.demo.ts";
import { fillUsers } from "./users.demo.ts";
import { fillVacancies } from "./vacancies.demo.ts";

/**
 * One part of a report: a schema, the period it covers and the `details` that `addReport` repeats
 * for each field of the schema.
 */
type Block = { schema: Id; name?: string; from?: string; to?: string; details?: Details; filters?: BlockFilters };

/** Returns the last whole months before the day that was `days` ago. */
function monthsBefore(demo: Demo, days: number, count = 1): { from: string; to: string } {
  const [year, month] = partsOf(demo.day(-days));
  // With month 3 and a count of 3, `from` is built from month 0 and `to` from month 2. So
  // `dayOfMonth` has to accept months outside the year, and day 31 whatever the length of the
  // month.
  return { from: dayOfMonth(year, month - count, 1), to: dayOfMonth(year, month - 1, 31) };
}

type ReportOptions = { status?: AnalyticsReportStatus; regularReportId?: Id };

/** Adds a report that was ordered some days ago. Calculates it, unless it has failed. */
function addReport(demo: Demo, name: string, days: number, blocks: Block[], { status = "ready", regularReportId }: ReportOptions = {}): Id {
  const { store } = demo;
  // `to` falls back to `from` after `from` has got its own default. A block without dates
  // therefore covers the single day on which the report was ordered, such as the day three days
  // ago for the report on platforms.
  const reportBlocks = blocks.map(({ schema, details = {}, filters = {}, name: title = null, from = demo.day(-days), to = from }) => ({
    name: title,
    schema: store.get(analyticSchema, schema)!,
    from,
    to,
    details: Object.fromEntries(fieldsOf(store, schema).map(({ id }) => [id, details])),
    options: {},
    filters,
  }));
  // A report outside any schedule gets no `regularReportId` key at all, instead of one that is
  // undefined.
  const id = saveReport(store, { name, description: null, ...(regularReportId && { regularReportId }) }, reportBlocks);
  // A report with another status gets an empty list here. The loop below then has nothing to
  // store, and the figures stay without calculated values.
  const figures = status === "ready" ? figuresOf(store, id) : [];
  const queries = figures.map((figure) => toAnalyticsQuery(store, figure));
  // Values are matched to figures by position, so `queries` has to keep the order of `figures`.
  for (const [index, value] of countAll(store, queries).entries()) store.update(analyticSectionFieldValue, figures[index]!.id, { value });
  // Moves the report into the past once its values are stored. `days` may be a fraction: 0.2 makes
  // the report 4.8 hours old.
  store.update(analyticReport, id, { status, createdAt: demo.ago(days), updatedAt: demo.ago(days) });
  return id;
}

/**
 * Each pair names an area and one of its figures. A third element, used for the diagrams in
 * `makeSchemas`, holds options.
 */
const monthlyFigures: Figure[] = [
  ["users", "countUsersAtPeriodStart"],
  ["users", "newUsersCount"],
  ["users", "dismissalUsersCount"],
  ["users", "countUsersAtPeriodEnd"],
  ["users", "averageStaff"],
  ["users", "employeeTurnover"],
  ["users", "retentionRate"],
  ["users", "netHireRatio"],
];

function makeSchemas({ store }: Demo) {
  // Sends the new schema through `readChange` and `writeChange` instead of inserting it directly,
  // and returns its id.
  const createSchema = (name: string, kind: Kind, sections: Record<string, Figure[]>) =>
    writeChange(store, analyticSchema, readChange(store, analyticSchema, schemaOf(name, kind, sections)));
  // The default schemas must be stored by now and keep these exact names: if one is not found,
  // reading `id` throws and the reports are not filled.
  const defaultSchemaId = (name: string) => store.find(analyticSchema, "name = ?", name)[0]!.id;
  const pieAndBar: AnalyticsOptions = { diagramType: ["pie", "bar"] };
  // Short keys for the schema ids that `fillReports` uses. The first ones are created here, while
  // those from `company` on are looked up among the existing schemas.
  return {
    month: createSchema("The month in figures", "User range text", {
      "Who came and who left": monthlyFigures,
      "Time off": ["countLeaveRequests", "countEmployeesOnLeave", "countWeekendDaysTaken", "countWorkDaysWorked"].map((property) => [
        "leaves",
        property,
      ]),
      "Forms and tests": [
        ["surveys", "countSentFormsToUsers"],
        ["surveys", "countCompletedFormsByUsers"],
        ["surveys", "enpsPeriod"],
        ["quizzes", "countCompletedTestsByUsers"],
        ["quizzes", "countSuccessfulTests"],
      ],
    }),
    answers: createSchema("What people answered", "User range text", { "": [["surveys", "summarySurveyReportPeriod"]] }),
    answerDiagrams: createSchema("What people answered, as a diagram", "User range diagram", {
      "": [["surveys", "summarySurveyReportDiagramPeriod", pieAndBar]],
    }),
    enps: createSchema("Would people recommend us?", "User range diagram", { "": [["surveys", "enpsDiagramPeriod", pieAndBar]] }),
    ratio: createSchema("Coming and going, month by month", "User range diagram", {
      "": [["users", "netHireRatioDiagram", { diagramType: ["bar"], xRange: "months" }]],
    }),
    steps: createSchema("Where candidates stand", "Candidate instance diagram", {
      "": [["steps", "countCandidatesOnStepForVacancyDiagram", { diagramType: ["funnel", "pie", "bar"] }]],
    }),
    skills: createSchema("Who can do what", "User range text", {
      Skills: [["skills", "countUsersWithSpecificSkills"]],
      Tags: [["tags", "countUsersWithTag"]],
    }),
    company: defaultSchemaId("The company at a glance"),
    departments: defaultSchemaId("Employees by department"),
    retention: defaultSchemaId("Retention month by month"),
    hiring: defaultSchemaId("Hiring"),
    platforms: defaultSchemaId("Candidates by platform"),
  };
}

/** Returns the form with the most results for each type of scale. */
const formsOf = ({ store }: Demo) =>
  store.all<{ id: Id; name: string }>(
    `SELECT id, name FROM (SELECT survey.id, survey.name, surveyScale.type, count(*) AS answers FROM survey
      JOIN surveyScale ON surveyScale.surveyId = survey.id JOIN surveyResult ON surveyResult.surveyId = survey.id
      WHERE survey.type = 'survey' GROUP BY survey.id ORDER BY answers DESC) GROUP BY type HAVING answers = max(answers)`,
  );

/** Returns the vacancy with candidates on the most steps. */
const busiestVacancyId = ({ store }: Demo) =>
  store.first<{ id: Id }>(
    `SELECT vacancyId AS id FROM candidatesVacancy WHERE status = 'active' GROUP BY vacancyId
      ORDER BY count(DISTINCT currentStepId) DESC, count(*) DESC LIMIT 1`,
  )?.id ?? "";

/** Returns how many days ago a person visited last. Most people visit every day, some rarely. */
function daysSinceVisit(index: number): number {
  // The order decides where the rules overlap: index 23 fits both the second and the third and
  // gets 20. Index 9 gets 40, index 3 gets 6, index 1 gets 2 and index 0 gets 0.3. The result
  // depends on the index alone, so the same list of people gets the same visits.
  if (index % 17 === 9) return 40;
  if (index % 9 === 5) return 20;
  if (index % 5 === 3) return 6;
  return index % 3 === 1 ? 2 : 0.3;
}

/** Stores when people visited last. */
function addLastVisits(demo: Demo): void {
  const { store } = demo;
  // People who already have a last visit keep it and are not counted, so the index runs over the
  // remaining ones. Sorting by `_row` keeps their order stable.
  const people = store.all<{ id: Id }>(
    "SELECT id FROM user WHERE status = 'active' AND id NOT IN (SELECT userId FROM lastAccess) ORDER BY _row",
  );
  for (const [index, { id: userId }] of people.entries()) store.insert(lastAccess, { userId, at: demo.ago(daysSinceVisit(index)) });
}

/** Schedules monthly reports for HR. */
function scheduleMonthlyReport(demo: Demo, schema: Id): Id {
  const { store } = demo;
  const [year, month] = partsOf(demo.day(0));
  // In the last month of a year `month + 1` runs past its end, and `dayOfMonth` has to carry it
  // over into the next year.
  const nextReportAt = `${dayOfMonth(year, month + 1, 1)}T06:00:00.000Z`;
  // The author is the person stored as "hr", otherwise "admin", and null if the demo has neither.
  const body = {
    name: "The month in figures",
    regular: true,
    frequencyMetric: "monthly",
    frequencyValue: 1,
    frequencyValueDetails: "1",
    nextReportAt,
    authorId: (demo.resultOf(fillUsers).get("hr") ?? demo.resultOf(fillUsers).get("admin"))?.id ?? null,
    regularReportsData: [{ schemaId: schema, periodMetric: "monthly", periodValue: 1 }],
  };
  const id = writeChange(store, analyticRegularReport, readChange(store, analyticRegularReport, body));
  // Uses the same time as the stored schedule, so that the job runs when the record says the next
  // report is due.
  addJob(store, scheduleJob, new Date(nextReportAt), { schedule: id });
  return id;
}

/**
 * Adds the reports one at a time and yields between them, so that the caller gets control back
 * between the calculations. The history and the vacancies have to come first: `addReport` counts
 * its figures at once, and records added later would be missing from them.
 */
export function* fillReports(demo: Demo): Generator<void, void> {
  const { store } = demo;
  // the reports need existing vacancies and the company's history
  yield* demo.runInSteps(fillPast);
  // The result is not used; the call is here because the reports depend on the vacancies.
  demo.resultOf(fillVacancies);
  addLastVisits(demo);
  yield;
  const schemas = makeSchemas(demo);
  // Empty if no form has results. The two reports on what people answered then have no blocks.
  const forms = formsOf(demo);
  /** Returns the 90 days before the day that was `days` ago. */
  const quarter = (days: number) => ({ from: demo.day(-days - 90), to: demo.day(-days - 1) });
  // Makes one block per form, titled with the form's name, so a single report shows the answers to
  // all chosen forms.
  const formBlocks = (schema: Id, days: number): Block[] =>
    forms.map(({ id, name }) => ({ schema, name, details: { survey: id }, ...quarter(days) }));
  // A placeholder can't stand for a table name, so `kind` becomes part of the SQL text. The
  // callers below pass the fixed names "skill" and "tag".
  const firstIdsOf = (kind: string, count: number) =>
    store.all<{ id: Id }>(`SELECT id FROM ${kind} ORDER BY _row LIMIT ?`, count).map(({ id }) => id);

  yield;
  addReport(demo, "Retention and hiring, two years", 40, [
    { schema: schemas.retention, ...monthsBefore(demo, 40, 24) },
    { schema: schemas.ratio, ...monthsBefore(demo, 40, 24) },
  ]);
  yield;
  addReport(demo, "The year in figures", 21, [{ schema: schemas.month, ...monthsBefore(demo, 21, 12) }]);
  yield;
  addReport(demo, "Hiring, three months", 19, [{ schema: schemas.hiring, ...monthsBefore(demo, 19, 3) }]);
  yield;
  addReport(demo, "Retention month by month", 16, [{ schema: schemas.retention, ...monthsBefore(demo, 16, 12) }]);
  yield;
  addReport(demo, "Who can do what", 12, [
    { schema: schemas.skills, name: "Backend", details: { skills: firstIdsOf("skill", 2), tags: firstIdsOf("tag", 1) }, ...quarter(12) },
  ]);
  yield;
  addReport(demo, "What people answered", 9, formBlocks(schemas.answers, 9));
  yield;
  addReport(demo, "What people answered, as diagrams", 9, formBlocks(schemas.answerDiagrams, 9));
  yield;
  addReport(demo, "Would people recommend us?", 1, [{ schema: schemas.enps, ...quarter(1) }]);
  yield;
  addReport(demo, "Hiring before the holidays", 4, [{ schema: schemas.hiring, ...monthsBefore(demo, 4) }], { status: "error" });
  yield;
  addReport(demo, "Звідки приходять кандидати", 3, [{ schema: schemas.platforms }]);
  yield;
  // Among vacancies with candidates on equally many steps, the one with more active entries is
  // taken, which gives the diagram more to show.
  addReport(demo, "Where candidates stand", 2, [{ schema: schemas.steps, details: { vacancy: busiestVacancyId(demo) } }]);
  yield;
  addReport(demo, "Employees by department", 1, [{ schema: schemas.departments }]);
  yield;
  // The id is kept for the notification at the end, which refers to this report.
  const newestReportId = addReport(demo, "The company today", 0.2, [{ schema: schemas.company }, { schema: schemas.departments }]);

  // Has to exist before the loop, because the monthly reports below store its id as their
  // `regularReportId`.
  const regularReportId = scheduleMonthlyReport(demo, schemas.month);
  const [year, month] = partsOf(demo.day(0));
  // adds a report on the first day of this month and of the two before
  for (const months of [2, 1, 0]) {
    // The number of days from the first of that month until today. On the 10th, the current month
    // gives 9.
    const days = Math.round((Date.parse(demo.day(0)) - Date.parse(dayOfMonth(year, month - months, 1))) / day);
    yield;
    // `monthsBefore` counts back from the day of the order, so a report ordered on the first of
    // May covers the whole of April.
    addReport(demo, "The month in figures", days, [{ schema: schemas.month, ...monthsBefore(demo, days) }], { regularReportId });
  }
  // `report_name` repeats the name given to the newest report above, so the two have to be changed
  // together.
  insertPastNotifications(
    demo,
    reportReady,
    ["hr", "admin"],
    [hoursAgo(5, { report_id: newestReportId, report_name: "The company today" })],
  );
}
