/*
 * Tests schedules, which create reports at set times, by moving the clock of a test service and
 * running the jobs that are due. Each test gets a new service, a signed-in hr and a schema from
 * beforeEach, sends a schedule built by bodyOf, and passes through the days with runDays. The
 * results are then read from the store, where reportPeriods shows which days each report covers.
 * The company is in Kyiv unless a test changes it, so local times are two hours ahead of UTC in
 * winter and three in summer.
 */
import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { addDays } from "#common/calendarDays.ts";
import { analyticReport, analyticSectionFieldValue } from "#common/records/analyticReport.ts";
import { analyticRegularReport } from "#common/records/analyticSchedule.ts";
import { role } from "#common/records/role.ts";
import { skill } from "#common/records/skill.ts";
import { user } from "#common/records/user.ts";
import { usersSkill } from "#common/records/userRows.ts";
import { dayOf } from "../../engine/calendar.ts";
import { setSetting } from "../../engine/settings.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../../testing.ts";
import { fieldsOf } from "./sections.ts";
import { makeSchema, schemaWith } from "./testing.ts";

let vorkan: Testing;
let hr: SignedIn;
/**
 * bodyOf reads this when it is called, so a test that assigns another schema here gets schedules
 * for that one.
 */
let schema: string;
beforeEach(async () => {
  vorkan = await startTesting();
  // The clock is set before hr signs in, because a sign-in does not outlast a move of the clock by
  // many days.
  moveTo("2027-01-05T08:00:00Z");
  setSetting(vorkan.store, "main.timezone", "Europe/Kyiv");
  hr = vorkan.person(["analytics.reports.write", "analytics.schemas.write"]);
  schema = await makeSchema(hr, [["users", "newUsersCount"]]);
});
afterEach(() => vorkan.close());

const moveTo = (moment: string) => vorkan.service.clock.moveTo(new Date(moment));

/**
 * The defaults describe a monthly report about one month, due on the 31st at 09:00 in Kyiv. An
 * override replaces a whole property, so a test that passes data must repeat the schemaId.
 */
const bodyOf = (overrides: object = {}) => ({
  name: "Newcomers",
  regular: true,
  frequencyMetric: "monthly",
  frequencyValue: 1,
  frequencyValueDetails: 31,
  data: [{ blockName: "", schemaId: schema, periodMetric: "monthly", periodValue: 1, details: {}, options: {}, ordering: 0 }],
  nextReportAt: "2027-01-31T09:00:00+02:00",
  ...overrides,
});

/** Returns the first and last day of each report, such as "2027-01-01 2027-01-31". */
const reportPeriods = () =>
  vorkan.store
    .find(analyticReport, "true ORDER BY createdAt, _row")
    .map(({ id }) => vorkan.store.find(analyticSectionFieldValue, "blockId IN (SELECT id FROM analyticBlock WHERE reportId = ?)", id)[0]!)
    .map(({ start, end }) => `${start!.slice(0, 10)} ${end!.slice(0, 10)}`);

/** Runs the due jobs of each day. */
async function runDays(from: string, until: string) {
  // Both days are included. 07:30 UTC is 09:30 in Kyiv in winter and 10:30 in summer, so a report
  // planned for 09:00 is due on its day in either case.
  for (let at = Date.parse(`${from}T07:30:00Z`); at <= Date.parse(`${until}T07:30:00Z`); at += 86_400_000) {
    moveTo(new Date(at).toISOString());
    await vorkan.service.jobs.runDue();
  }
}

// The periods are one day long, so each report covers the day before its run. The daily row counts
// the 361 days from 5 January to 31 December, and the weekly one the 51 Mondays from 11 January to
// 27 December.
it.each([
  ["daily", null, "2027-01-05T09:00:00+02:00", 361, "2027-01-04 2027-01-04", "2027-12-30 2027-12-30"],
  ["weekly", "0", "2027-01-11T09:00:00+02:00", 51, "2027-01-10 2027-01-10", "2027-12-26 2027-12-26"],
  ["yearly", "02-28", "2027-02-28T09:00:00+02:00", 1, "2027-02-27 2027-02-27", "2027-02-27 2027-02-27"],
])("a %s schedule creates each report of a year once", async (frequencyMetric, frequencyValueDetails, nextReportAt, count, first, last) => {
  const data = [{ schemaId: schema, periodMetric: "daily", periodValue: 1 }];
  expect((await hr.post("/analytics/schedule", bodyOf({ frequencyMetric, frequencyValueDetails, nextReportAt, data }))).status).toBe(200);
  await runDays("2027-01-05", "2027-12-31");
  expect(reportPeriods()).toHaveLength(count);
  expect([reportPeriods()[0], reportPeriods().at(-1)]).toEqual([first, last]);
  // Equal periods would collapse in the set, so the same size proves that no day was reported
  // twice.
  expect(new Set(reportPeriods()).size).toBe(count);
});

// Each period starts on the day of the previous run and ends on the day before its own. The run of
// 28 February covers 31 January to 27 February, and that of 31 March starts again with 28
// February. The following time is 06:00 UTC, which is still 09:00 in Kyiv in summer.
it("monthly reports on the 31st run on the last day of shorter months, at the same local time and without gaps", async () => {
  const { result: id } = (await hr.post("/analytics/schedule", bodyOf())).body;
  await runDays("2027-01-30", "2027-05-31");
  expect(reportPeriods()).toEqual([
    "2026-12-31 2027-01-30",
    "2027-01-31 2027-02-27",
    "2027-02-28 2027-03-30",
    "2027-03-31 2027-04-29",
    "2027-04-30 2027-05-30",
  ]);
  // Daylight saving time has started.
  expect(vorkan.store.get(analyticRegularReport, id)!.nextReportAt).toBe("2027-06-30T06:00:00.000Z");
});

it("the list of schedules contains the reports that each has created", async () => {
  // At 08:00 UTC this time has passed by an hour, so the report is due at the next run of the
  // jobs.
  const { result: id } = (await hr.post("/analytics/schedule", bodyOf({ nextReportAt: "2027-01-05T09:00:00+02:00" }))).body;
  await vorkan.service.jobs.runDue();
  const [report] = vorkan.store.find(analyticReport, "regularReportId = ?", id);
  const { data, result } = (await hr.get("/analytics/schedule?relations=reports,regular_reports_data")).body;
  expect(result).toEqual([id]);
  expect(data.analyticRegularReport[id]).toMatchObject({
    name: "Newcomers",
    reports: [report!.id],
    regularReportsData: [expect.any(String)],
  });
  expect((await hr.get(`/analytics/schedule/${id}`)).body.result).toBe(id);
  // A person without permission gets an empty list, not an error.
  expect((await vorkan.person([]).get("/analytics/schedule")).body.result).toEqual([]);
});

it("a schedule can be moved, paused, resumed and run immediately", async () => {
  const { result: id } = (await hr.post("/analytics/schedule", bodyOf())).body;
  // Signs in again each time, because the test moves the clock by days.
  const colleague = () => vorkan.person(["analytics.reports.write"]);
  // The changes are sent by a colleague who did not create the schedule. The end of the test
  // checks that hr remains its author.
  const change = (body: object) => colleague().patch(`/analytics/schedule/${id}`, body);
  const data = [{ schemaId: schema, periodMetric: "daily", periodValue: 1 }];
  // Brings the first run forward from 31 January to 6 January and changes it to daily reports
  // about one day.
  expect((await change({ ...daily, nextReportAt: "2027-01-06T09:00:00+02:00", data })).status).toBe(200);
  await runDays("2027-01-05", "2027-01-07");
  // The runs of 6 and 7 January each cover the day before. On 5 January nothing was due yet.
  expect(reportPeriods()).toEqual(["2027-01-05 2027-01-05", "2027-01-06 2027-01-06"]);

  await change({ status: "paused" });
  await runDays("2027-01-08", "2027-01-09");
  expect(reportPeriods()).toHaveLength(2);
  // Running a schedule by hand works while it is paused. The clock is at 9 January, so the report
  // covers the 8th.
  const { data: generated } = (await colleague().post(`/analytics/schedule/generate/${id}`)).body;
  expect(Object.values(generated.analyticReport)).toEqual([expect.objectContaining({ name: "Newcomers", regularReportId: id })]);
  expect(reportPeriods().at(-1)).toBe("2027-01-08 2027-01-08");

  await change({ status: "active", nextReportAt: "2027-01-10T09:00:00+02:00" });
  await runDays("2027-01-10", "2027-01-31");
  // Three reports existed already: two from the daily runs and one made by hand. The 22 days from
  // 10 to 31 January add one each.
  expect(reportPeriods()).toHaveLength(3 + 22);
  expect(vorkan.store.get(analyticRegularReport, id)).toMatchObject({ name: "Newcomers", authorId: hr.id, status: "active" });
});

// In years without 29 February the report runs on the 28th. The run of 2029 therefore starts with
// 29 February 2028 and ends on 27 February, and that of 2030 continues with the 28th.
it("yearly reports of 29 February leave no day out and count none twice", async () => {
  const data = [{ schemaId: schema, periodMetric: "yearly", periodValue: 1 }];
  const yearly = { frequencyMetric: "yearly", frequencyValueDetails: "02-29", nextReportAt: "2028-02-29T09:00:00+02:00", data };
  await hr.post("/analytics/schedule", bodyOf(yearly));
  // Goes directly to the three days on which a report is due, because passing through each day of
  // two years would create nothing more.
  for (const day of ["2028-02-29", "2029-02-28", "2030-02-28"]) await runDays(day, day);
  expect(reportPeriods()).toEqual(["2027-02-28 2028-02-28", "2028-02-29 2029-02-27", "2029-02-28 2030-02-27"]);
});

const daily = { frequencyMetric: "daily", frequencyValueDetails: null };

// On 28 March 2027 the clocks in Kyiv go from 03:00 to 04:00, so 03:30 does not exist. The report
// runs at 04:30, which is 01:30 UTC. On the 29th it is back at 03:30, now 00:30 UTC.
it("a report whose hour is skipped by daylight saving time runs an hour later, and the next one on time", async () => {
  const { result: id } = (await hr.post("/analytics/schedule", bodyOf({ ...daily, nextReportAt: "2027-03-27T03:30:00+02:00" }))).body;
  const due = [];
  for (const day of ["2027-03-27", "2027-03-28"]) {
    await runDays(day, day);
    // Records the following time after each run, because the stored time shows the shift and the
    // number of reports would not.
    due.push(vorkan.store.get(analyticRegularReport, id)!.nextReportAt);
  }
  expect(due).toEqual(["2027-03-28T01:30:00.000Z", "2027-03-29T00:30:00.000Z"]);
});

// The first report is about 5 January and is planned for 00:30 on the 6th in the author's zone.
// For Tokyo that is 17:30 on the 5th in Kyiv, when the company's day still has hours to go, so the
// report has to wait.
it.each([
  ["Asia/Tokyo", "+09:00", "Europe/Kyiv"],
  // The time zones are 25 hours apart: when the company's day starts, the author's is already over.
  ["Pacific/Kiritimati", "+14:00", "Pacific/Pago_Pago"],
])("reports of an author in %s (%s) wait until their last day is over for the company in %s", async (timezone, offset, company) => {
  setSetting(vorkan.store, "main.timezone", company);
  vorkan.store.update(user, hr.id, { timezone });
  const data = [{ schemaId: schema, periodMetric: "daily", periodValue: 1 }];
  await hr.post("/analytics/schedule", bodyOf({ ...daily, nextReportAt: `2027-01-06T00:30:00${offset}`, data }));
  // Advances by single hours to catch the change of day in each zone. The last step is 11:00 UTC
  // on 8 January, exactly when 7 January ends in Pago Pago, so the third report is just reached
  // and a fourth is not.
  for (let hour = 0; hour < 75; hour++) {
    moveTo(new Date(Date.UTC(2027, 0, 5, 9 + hour)).toISOString());
    await vorkan.service.jobs.runDue();
  }
  const days = ["2027-01-05", "2027-01-06", "2027-01-07"];
  expect(reportPeriods()).toEqual(days.map((day) => `${day} ${day}`));
  // Converts each moment of creation to a day in the company's time zone, which must be the day
  // after the reported one.
  const creationDays = vorkan.store
    .find(analyticReport, "true ORDER BY createdAt")
    .map(({ createdAt }) => dayOf(vorkan.store, new Date(createdAt)));
  expect(creationDays).toEqual(days.map((day) => addDays(day, 1)));
});

// The runs of 31 January, 28 February and 31 March are missed. Only the last is made up for, with
// the period it would have had on time, and the next report follows on 30 April.
it("after a downtime, only the last missed report is created, and the schedule continues", async () => {
  await hr.post("/analytics/schedule", bodyOf());
  moveTo("2027-04-15T08:00:00Z");
  await vorkan.service.jobs.runDue();
  expect(reportPeriods()).toEqual(["2027-02-28 2027-03-30"]);
  await runDays("2027-04-29", "2027-04-30");
  expect(reportPeriods()).toHaveLength(2);
});

it("a single report is created once, immediately if its time has passed today", async () => {
  const once = { regular: false, frequencyMetric: null, frequencyValue: null, frequencyValueDetails: null };
  // 00:10 in Kyiv is still 4 January in UTC, but it counts as today because the company's day
  // decides. The month that the report covers ends on the day before, 4 January.
  const { result: id } = (await hr.post("/analytics/schedule", bodyOf({ ...once, nextReportAt: "2027-01-05T00:10:00+02:00" }))).body;
  await vorkan.service.jobs.runDue();
  // Passes through almost two months to show that nothing is created a second time.
  await runDays("2027-01-06", "2027-03-01");
  expect(reportPeriods()).toEqual(["2026-12-05 2027-01-04"]);
  expect(vorkan.store.get(analyticRegularReport, id)!.status).toBe("archived");
});

// The triggers are functions because hr and schema get their values in beforeEach, after this
// table has been built.
it.each([
  ["its author leaves", () => vorkan.store.update(user, hr.id, { status: "archived" })],
  ["its author can no longer order reports", () => vorkan.store.update(role, vorkan.store.get(user, hr.id)!.roleId!, { permissions: [] })],
  ["its schemas are deleted", () => hr.delete(`/analytics/schema/${schema}`)],
])("a schedule ends when %s", async (_, trigger) => {
  const { result: id } = (await hr.post("/analytics/schedule", bodyOf())).body;
  await trigger();
  await runDays("2027-01-31", "2027-01-31");
  // The schedule is archived instead of creating a report, and that happens when its time comes.
  expect([reportPeriods(), vorkan.store.get(analyticRegularReport, id)!.status]).toEqual([[], "archived"]);
});

it("a figure that is added to the schema without its required skills has no value, and the others have theirs", async () => {
  // The schedule is made while the schema has only the first figure, so it contains no skills for
  // the one that is added afterwards.
  await hr.post("/analytics/schedule", bodyOf());
  const figures = schemaWith([
    ["users", "newUsersCount"],
    ["skills", "countUsersWithSpecificSkills"],
  ]);
  expect((await hr.patch(`/analytics/schema/${schema}`, figures)).status).toBe(200);
  await runDays("2027-01-31", "2027-01-31");
  const values = vorkan.store.find(analyticSectionFieldValue, "true ORDER BY ordering").map(({ value }) => value);
  // The missing skills do not make the report fail. It becomes ready, and only the incomplete
  // figure is left without a value.
  expect([vorkan.store.find(analyticReport, "true")[0]!.status, values]).toEqual(["ready", [expect.any(String), null]]);
});

// Both figures have the same category and property, so only the ids of their fields tell which
// skills belong to which.
describe("two equal figures of a schema with different skills", () => {
  const names = ["Bread", "Cakes", "Sales"];
  let skills: string[];
  let fields: ReturnType<typeof fieldsOf>;
  /** Returns the skills of each reported figure, and whether some or all of them were deleted. */
  const reportedSkills = () =>
    vorkan.store
      .find(analyticSectionFieldValue, "true ORDER BY ordering")
      .map(({ details, lost }) => [(details.skills as string[]).map((id) => names[skills.indexOf(id)]), lost]);
  // Runs after the outer beforeEach and replaces its schema, so bodyOf refers to the one with the
  // two figures.
  beforeEach(async () => {
    skills = names.map((name) => vorkan.store.insert(skill, { name }));
    const [bread, cakes, sales] = skills;
    const figure = ["skills", "countUsersWithSpecificSkills"] as [string, string];
    schema = await makeSchema(hr, [figure, figure]);
    fields = fieldsOf(vorkan.store, schema);
    // Sales belongs to both figures, while Bread and Cakes belong to one each. A mix-up of the
    // figures therefore shows in the reported names.
    const details = { [fields[0]!.id]: { skills: [bread, sales] }, [fields[1]!.id]: { skills: [cakes, sales] } };
    const data = [{ schemaId: schema, periodMetric: "monthly", periodValue: 1, details }];
    expect((await hr.post("/analytics/schedule", bodyOf({ data }))).status).toBe(200);
  });

  it("are reported without the one that is removed from the schema", async () => {
    const { id, category, property, details, options } = fields[1]!;
    // Sends the second field with its id, so it stays the same field and keeps its skills in the
    // schedule. The first is removed by being left out.
    const sections = [{ name: "", fields: [{ id, category, property, details, options }] }];
    expect((await hr.patch(`/analytics/schema/${schema}`, { sections })).status).toBe(200);
    await runDays("2027-01-31", "2027-01-31");
    // Nothing counts as lost, because no skill was deleted. Matching by position instead of id
    // would report Bread and Sales here.
    expect(reportedSkills()).toEqual([[["Cakes", "Sales"], null]]);
  });

  it("ignore deleted skills, and have no value if all of their skills are deleted", async () => {
    const [bread, cakes, sales] = skills as [string, string, string];
    // The first figure loses both of its skills, the second only Sales.
    for (const id of [bread, sales]) vorkan.store.remove(skill, id);
    // Gives hr the remaining skill, so the second figure must count one person.
    vorkan.store.insert(usersSkill, { userId: hr.id, skillId: cakes });
    await runDays("2027-01-31", "2027-01-31");
    expect(reportedSkills()).toEqual([
      [[], "all"],
      [["Cakes"], "some"],
    ]);
    const [report] = vorkan.store.find(analyticReport, "true");
    // A figure without a value is null and is passed on as it is, since only texts are parsed.
    const values = vorkan.store.find(analyticSectionFieldValue, "true ORDER BY ordering").map(({ value }) => value && JSON.parse(value));
    expect([report!.status, values]).toMatchObject(["ready", [null, { data: [{ value: 1 }] }]]);
  });
});

it("a deleted schedule keeps its reports and creates no further ones", async () => {
  const { result: id } = (await hr.post("/analytics/schedule", bodyOf())).body;
  await runDays("2027-01-31", "2027-02-01");
  // Signs in a new person with a single permission for each attempt. The refused attempt comes
  // first, because the schedule must still exist for it.
  const deleteAs = async (permission: string) => (await vorkan.person([permission]).delete(`/analytics/schedule/${id}`)).status;
  expect(await deleteAs("analytics.reports.read")).toBe(403);
  expect(await deleteAs("analytics.reports.write")).toBe(200);
  // Without the deletion, reports would follow on 28 February, 31 March and 30 April.
  await runDays("2027-02-02", "2027-04-30");
  expect(reportPeriods()).toHaveLength(1);
});

it("a schedule creates no reports while its author is blocked", async () => {
  const { result: id } = (await hr.post("/analytics/schedule", bodyOf())).body;
  vorkan.store.update(user, hr.id, { status: "blocked" });
  await runDays("2027-01-31", "2027-02-01");
  // Unlike the departure of the author, a block leaves the schedule active, so it can continue
  // later.
  expect([reportPeriods(), vorkan.store.get(analyticRegularReport, id)!.status]).toEqual([[], "active"]);
  vorkan.store.update(user, hr.id, { status: "active" });
  // The next regular date is 28 February, so the one report of these days is that of 31 January,
  // which was held back by the block.
  await runDays("2027-02-02", "2027-02-03");
  expect(reportPeriods()).toHaveLength(1);
});

// The time in the third row is a minute before the company's current day starts. An earlier time
// on the same day would be accepted and run immediately.
it.each([
  ["frequencyValue", { frequencyValue: 0 }],
  ["frequencyValueDetails", { frequencyValueDetails: "32" }],
  ["nextReportAt", { nextReportAt: "2027-01-04T23:59:00+02:00" }],
  ["data", { data: [] }],
  ["data", { data: [{ schemaId: "unknown" }] }],
])("refuses a wrong %s", async (property, overrides) => {
  expect(errorsOf(await hr.post("/analytics/schedule", bodyOf(overrides)))).toEqual({
    status: 422,
    name: "validation",
    fields: [property],
  });
});

it.each([
  ["without a length", { periodMetric: "monthly", periodValue: 0 }],
  ["of a thousand years", { periodMetric: "yearly", periodValue: 1000 }],
])("refuses a period %s", async (_, period) => {
  // The period is part of an entry in data, so the error is reported for data as a whole.
  const sent = bodyOf({ data: [{ schemaId: schema, ...period }] });
  expect(errorsOf(await hr.post("/analytics/schedule", sent))).toMatchObject({ fields: ["data"] });
});
