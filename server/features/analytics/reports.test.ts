/*
 * Tests reports, and the schemas behind them, through the HTTP API of a running test service. The
 * usual course is that hr makes a schema, a report is ordered from it, the due jobs calculate it,
 * and the report is read back. Ordering only stores a pending report, so a test that needs
 * calculated values calls jobs.runDue first. The tests share one service and one store, in which
 * records and notifications add up, so a count must be limited to a test's own records or depends
 * on the order of the tests. The restart test is the exception and starts services of its own.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { notification } from "#common/records/notification.ts";
import { analyticReport } from "#common/records/analyticReport.ts";
import { analyticSectionField } from "#common/records/analyticSchema.ts";
import { department } from "#common/records/department.ts";
import { skill } from "#common/records/skill.ts";
import { survey, surveyScale } from "#common/records/survey.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { hour } from "../../engine/clock.ts";
import { HttpError } from "../../engine/httpError.ts";
import { errorsOf, startTesting, type ApiResponse, type SignedIn, type Testing } from "../../testing.ts";
import { fieldsOf } from "./sections.ts";
import { makeSchema, orderReport, orderWithNewSchema, schemaWith } from "./testing.ts";

let testing: Testing;
let hr: SignedIn;
// Runs once for the whole file. hr can read and write both schemas and reports but has no other
// permission, so a test about narrower rights signs in another person.
beforeAll(async () => {
  testing = await startTesting();
  hr = testing.person(["analytics.schemas.write", "analytics.schemas.read", "analytics.reports.read", "analytics.reports.write"]);
});
afterAll(() => testing.close());

/**
 * Blocks are left out of a report unless they are requested by name. The returned data is keyed by
 * kind and then by id, for example data.analyticReport[id].
 */
const readReport = async (id: string) => (await hr.get(`/analytics/reports/${id}?relations=blocks`)).body.data;
/**
 * Each call returns only what has arrived since the previous one, so a later call in the same test
 * does not see earlier events again.
 */
const eventsOf = async (page: Awaited<ReturnType<SignedIn["page"]>>) => (await page.received()).map(({ name }) => name);

it("the page that ordered a report is notified of its results or failure", async () => {
  const page = await hr.page("one");
  const { body } = await orderWithNewSchema(hr, [["users", "countUsersAtPeriodEnd"]]);
  // The order is answered before anything is calculated. The status changes when the job runs on
  // the next line.
  expect(body.data.analyticReport[body.result].status).toBe("pending");
  await testing.service.jobs.runDue();
  expect(await eventsOf(page)).toEqual(["analytics:report.update", "analytics:report.notification.is_ready"]);
  expect((await readReport(body.result)).analyticReport[body.result].status).toBe("ready");

  // A figure that the service does not know makes the calculation fail.
  const reportError = vi.spyOn(testing.service, "report").mockImplementation(() => {});
  // The schema must be saved with a known figure, because the API refuses unknown ones. Only the
  // direct change in the store below lets a wrong figure get as far as the calculation.
  const schema = await makeSchema(hr, [["users", "newUsersCount"]]);
  testing.store.run(
    "UPDATE analyticSectionField SET property = 'unknown' WHERE sectionId IN (SELECT id FROM analyticSection WHERE schemaId = ?)",
    schema,
  );
  const { result: failed } = (await orderReport(hr, schema)).body;
  await testing.service.jobs.runDue();
  expect(reportError).toHaveBeenCalledOnce();
  // The service is shared, so without this the errors of all later tests would be swallowed too.
  reportError.mockRestore();
  // A failure reaches the page as an update of the report alone. The is_ready event is kept for
  // reports that have results.
  expect(await eventsOf(page)).toEqual(["analytics:report.update"]);
  expect((await readReport(failed)).analyticReport[failed].status).toBe("error");
  // This one notification belongs to the first report. The count covers the whole store, so a test
  // that completes a report before this one would break it.
  expect(testing.store.find(notification, "type = 'report_is_ready'")).toHaveLength(1);
});

it("users who can order reports but not read them are notified of the result, without an update event", async () => {
  // The schema is made by hr, because the writer below may order reports but not save schemas.
  const schema = await makeSchema(hr, [["users", "newUsersCount"]]);
  const writer = testing.person(["analytics.reports.write"]);
  const page = await writer.page("one");
  await orderReport(writer, schema);
  await testing.service.jobs.runDue();
  // The update event goes only to people with "analytics.reports.read", which the writer lacks.
  // The notification does not depend on that permission.
  expect(await eventsOf(page)).toEqual(["analytics:report.notification.is_ready"]);
});

it("a repeated request creates one report", async () => {
  const schema = await makeSchema(hr, [["users", "newUsersCount"]]);
  const body = { name: "Once", blocks: [{ schema_id: schema, date_range: ["2026-01-01", "2026-01-31"] }] };
  // Both requests carry the same key and the same body, like a client that repeats a request after
  // losing the answer.
  const send = async () => (await hr.post("/analytics/reports", body, { "idempotency-key": "lost" })).body.result;
  // The second request is sent after the first was answered. It must return the id of the existing
  // report, not an error.
  expect(await send()).toBe(await send());
  expect(testing.store.find(analyticReport, "name = 'Once'")).toHaveLength(1);
});

it("a report keeps its titles and figures after its schema is changed or deleted", async () => {
  // The two figures are in one section, whose name is changed below to tell the titles of the
  // report from those of the schema.
  const sent = schemaWith([
    ["users", "newUsersCount"],
    ["users", "averageStaff"],
  ]);
  sent.sections[0]!.name = "Staff";
  const { result: schema } = (await hr.post("/analytics/schema", sent)).body;
  const { result: id } = (await orderReport(hr, schema)).body;
  await testing.service.jobs.runDue();
  /** Returns the schema of the report, and the section, property and value of each figure. */
  const readContent = async () => {
    // Takes the figures, fields and sections out of the response. What remains in data includes
    // the block, which lists its figures by id in fieldsValues.
    const { analyticSectionFieldValue: values, analyticSectionField: fields, analyticSection: sections, ...data } = await readReport(id);
    const [block] = Object.values<{ schema: string | null; fieldsValues: string[] }>(data.analyticBlock);
    return [
      block!.schema,
      ...block!.fieldsValues.map((one) => [sections[values[one].section].name, fields[values[one].field].property, values[one].value]),
    ];
  };
  const before = await readContent();
  expect(before).toEqual([schema, ["Staff", "newUsersCount", expect.any(String)], ["Staff", "averageStaff", expect.any(String)]]);
  // The new version drops newUsersCount and renames the section, so a report that read its titles
  // from the current schema would differ in both.
  const changedSchema = schemaWith([["users", "averageStaff"]]);
  changedSchema.sections[0]!.name = "Others";
  expect((await hr.patch(`/analytics/schema/${schema}`, changedSchema)).status).toBe(200);
  expect(await readContent()).toEqual(before);
  expect((await hr.delete(`/analytics/schema/${schema}`)).status).toBe(200);
  // Only the block's reference to the schema becomes null. The figures after it, with their
  // section names and properties, stay as they were.
  expect(await readContent()).toEqual([null, ...before.slice(1)]);
});

it("limits a figure to the skills of its block, otherwise of the schema, and ignores deleted ones", async () => {
  const [bread, cakes] = ["Bread", "Cakes"].map((name) => testing.store.insert(skill, { name })) as [string, string];
  // Bread is the schema's own choice of skill. It applies as long as a block brings no skills for
  // this figure.
  const schema = await makeSchema(hr, [["skills", "countUsersWithSpecificSkills", { details: { skills: [bread] } }]]);
  const [field] = fieldsOf(testing.store, schema);
  /** Orders a report, and returns the skills of its figure, or undefined if the order is refused. */
  const skillsOfReport = async (blockSkills?: string[]) => {
    // Details of a block are keyed by the id of the schema's field. An empty object leaves the
    // choice to the schema.
    const details = blockSkills ? { [field!.id]: { skills: blockSkills } } : {};
    const { body } = await orderReport(hr, schema, { details });
    if (!body.result) return undefined;
    // The figures and their details are stored with the order, so they can be read here without
    // running the calculation.
    const { analyticSectionFieldValue: figures } = await readReport(body.result);
    return Object.values<{ details: { skills: string[] } }>(figures)[0]!.details.skills;
  };
  expect(await skillsOfReport()).toEqual([bread]);
  expect(await skillsOfReport([cakes])).toEqual([cakes]);

  // From here on the schema's only skill is gone. Reading the schema then gives an empty list and
  // names skills as a detail that has to be supplied.
  testing.store.remove(skill, bread);
  const { data } = (await hr.get(`/analytics/schema/${schema}`)).body;
  expect(data.analyticSectionField[field!.id]).toMatchObject({ details: { skills: [] }, required_details: ["skills"] });
  // With neither the block nor the schema providing an existing skill, the order is refused.
  expect(await skillsOfReport()).toBeUndefined();
  // One existing skill is enough: Bread is dropped from the block's list and Cakes remains.
  expect(await skillsOfReport([bread, cakes])).toEqual([cakes]);
});

it("a repeated report about a department that was deleted since counts nobody, not the whole company", async () => {
  const deleted = testing.store.insert(department, { name: "Bakery" });
  // The department is removed before the order, so the filter contains an id that no longer
  // exists. If the filter were dropped for that reason, the figure would count all active users.
  testing.store.remove(department, deleted);
  const options = { kind: { period: "instance" }, filters: { departments: [deleted] } } as const;
  const { body } = await orderWithNewSchema(hr, [["users", "countActiveUsers"]], options);
  await testing.service.jobs.runDue();
  const { analyticSectionFieldValue: figures } = await readReport(body.result);
  // The value of a figure is stored as JSON text, so it is parsed before its data is compared.
  expect(JSON.parse(Object.values<{ value: string }>(figures)[0]!.value).data).toMatchObject([{ value: 0 }]);
});

it("a report includes the name of a vacancy by which it is filtered, even if the reader cannot open the vacancy", async () => {
  // The note shows that only the name gets through. hr has no permission for vacancies, and the
  // exact comparison below fails if the response contains anything beyond id and name.
  const closedVacancy = testing.store.insert(vacancy, { name: "Baker", status: "close", note: "Secret" });
  const kind = { entity: "Candidate", period: "instance", format: "diagram" } as const;
  const diagram = { details: { vacancy: closedVacancy }, options: { diagramType: ["funnel" as const] } };
  const { body } = await orderWithNewSchema(hr, [["steps", "countCandidatesOnStepForVacancyDiagram", diagram]], { kind });
  expect((await readReport(body.result)).vacancy).toEqual({ [closedVacancy]: { id: closedVacancy, name: "Baker" } });
});

it("continues the calculation after a restart or overload, and notifies once", async () => {
  // Both services use this folder, so the second one finds the pending report and its job that the
  // first one stored.
  const data = mkdtempSync(join(tmpdir(), "vorkan-"));
  const first = await startTesting({ data });
  const person = first.person(["analytics.schemas.write", "analytics.reports.write"]);
  const { result: id } = (await orderWithNewSchema(person, [["users", "newUsersCount"]])).body;
  // Closes the service before any job has run, which leaves the calculation to its successor.
  await first.close();
  const next = await startTesting({ data });
  const silenceErrorLog = () => vi.spyOn(next.service, "report").mockImplementation(() => {});
  silenceErrorLog();
  // Only the first calculation is rejected as overloaded. Later calls reach the real process pool.
  vi.spyOn(next.service.processPool, "runCalculation").mockRejectedValueOnce(new HttpError(429, "busy"));
  await next.service.jobs.runDue();
  // The first run ended in the rejection, and the job is tried again later. Moving the clock by an
  // hour makes that attempt due without waiting.
  next.service.clock.moveTo(new Date(next.service.clock.in(hour)));
  await next.service.jobs.runDue();
  expect(next.store.get(analyticReport, id)!.status).toBe("ready");
  // This store belongs to the test's own services, so the count is not affected by reports of
  // other tests.
  expect(next.store.find(notification, "type = 'report_is_ready'")).toHaveLength(1);
  // The service is closed before its folder is deleted, because it still has its files open.
  await next.close();
  rmSync(data, { recursive: true });
});

// Each row names a permission and the requests that must succeed with it alone. Every other
// request of the table below must be answered with 403, and a permission of another module allows
// none.
it.each([
  ["analytics.schemas.read", ["list schemas", "read schema", "list figures"]],
  ["analytics.schemas.write", ["read schema", "list figures", "change schema"]],
  ["analytics.reports.read", ["list schemas", "read schema", "list reports", "read report"]],
  ["analytics.reports.write", ["list schemas", "read schema", "order report", "schedule report", "delete report"]],
  ["users.module.read", []],
])("%s alone permits only its own requests", async (key, expected) => {
  // hr prepares the schema and the report, since the person under test often may not create them.
  const schema = await makeSchema(hr, [["users", "newUsersCount"]]);
  const { result: report } = (await orderReport(hr, schema)).body;
  const person = testing.person([key]);
  // The date lies so far ahead that the schedule never becomes due in the shared service and adds
  // no reports to other tests.
  const once = { name: "Once", regular: false, nextReportAt: "2999-01-01T00:00:00Z" };
  // The requests are sent in this order. Deleting comes last, because reading the report must
  // still find it.
  const requests: Record<string, () => Promise<ApiResponse>> = {
    "list schemas": () => person.get("/analytics/schema?page=1"),
    "read schema": () => person.get(`/analytics/schema/${schema}`),
    "list figures": () => person.get("/analytics/categories?entity=User&timeframe=range&format=text"),
    "change schema": () => person.patch(`/analytics/schema/${schema}`, { name: key }),
    "list reports": () => person.get("/analytics/reports?page=1&search=January"),
    "read report": () => person.get(`/analytics/reports/${report}`),
    "order report": () => orderReport(person, schema),
    "schedule report": () =>
      person.post("/analytics/schedule", { ...once, data: [{ schemaId: schema, periodMetric: "daily", periodValue: 1 }] }),
    "delete report": () => person.delete(`/analytics/reports/${report}`),
  };
  const statuses: Record<string, number> = {};
  for (const [name, send] of Object.entries(requests)) statuses[name] = (await send()).status;
  // Comparing all statuses in one object makes a failure show each request that was wrongly
  // allowed or refused.
  expect(statuses).toEqual(Object.fromEntries(Object.keys(requests).map((name) => [name, expected.includes(name) ? 200 : 403])));
});

it.each(["analytics.reports.write", "analytics.schemas.write"])("%s alone lets people select vacancies and forms by name", async (key) => {
  // The key is part of the name, so the search of one run does not find the records of the other
  // in the shared store.
  const note = `For ${key}`;
  const open = testing.store.insert(vacancy, { name: note, note, status: "open" });
  // This closed vacancy and the survey of type "data" below have the same name as the expected
  // records. They must be left out by the status and types filters.
  testing.store.insert(vacancy, { name: note, note, status: "close" });
  const form = testing.store.insert(survey, { name: note, description: note, type: "survey" });
  const scale = testing.store.insert(surveyScale, { surveyId: form, type: "rating", payload: { min: 1, max: 10 } });
  testing.store.insert(survey, { name: note, type: "data" });
  const person = testing.person([key]);
  const search = encodeURIComponent(note);
  const [vacancies, forms] = [
    (await person.get(`/vacancies/common?page=1&search=${search}&status=open&orderBy=status_and_name`)).body.data,
    (await person.get(`/surveys/common?page=1&search=${search}&status=enable&types=survey&relations=fields`)).body.data,
  ];
  // The comparison is exact, so it also proves that the vacancy's note is not returned.
  expect(vacancies).toEqual({ vacancy: { [open]: { id: open, name: note, status: "open" } } });
  expect(forms).toEqual({
    survey: { [form]: { id: form, name: note, type: "survey", status: "enable", scale } },
    surveyScale: { [scale]: expect.anything() },
  });
});

it.each([
  ["a figure that its kind lacks", [["candidates", "newCandidatesCount"]], "sections"],
  ["a detail that the figure lacks", [["users", "newUsersCount", { details: { skills: [] } }]], "sections"],
  ["a name that every object has", [["constructor", "name"]], "sections"],
] as const)("refuses a schema with %s", async (_, figures, property) => {
  // The rows are read-only because of "as const", so each figure is copied into a new array for
  // schemaWith.
  expect(errorsOf(await hr.post("/analytics/schema", schemaWith(figures.map((one) => [...one] as never))))).toMatchObject({
    status: 422,
    fields: [property],
  });
});

// Each row makes one thing wrong. Whatever it leaves out is valid: the dates come from
// orderReport, and the skill is one that exists.
it.each([
  ["whose days are reversed", { date_range: ["2026-02-01", "2026-01-01"] }],
  ["of a mistyped year", { date_range: ["0202-01-01", "2026-02-01"] }],
  ["of future days", { date_range: ["2026-02-01", "2999-01-01"] }],
  ["without a last day", { date_range: ["2026-02-01"] }],
  ["about skills without any skill", { skills: [] }],
  ["about a deleted skill", { skills: ["deleted"] }],
])("refuses a report %s", async (_, { skills, ...block }: { date_range?: string[]; skills?: string[] }) => {
  // The schema has no skills of its own, so the order depends on those of the block.
  const schema = await makeSchema(hr, [["skills", "countUsersWithSpecificSkills"]]);
  const [field] = testing.store.find(analyticSectionField, "sectionId IN (SELECT id FROM analyticSection WHERE schemaId = ?)", schema);
  const existingSkill = testing.store.insert(skill, { name: "Bread" });
  // An empty list is not replaced by the existing skill, because ?? only replaces null and
  // undefined.
  const response = await orderReport(hr, schema, { ...block, details: { [field!.id]: { skills: skills ?? [existingSkill] } } });
  expect(errorsOf(response)).toEqual({ status: 422, name: "validation", fields: ["blocks"] });
});

it("refuses a schema with more than 200 figures and a report with more than 1000", async () => {
  // Repeating one figure is enough, because the limits count entries and not different figures.
  const figures = (count: number) => Array.from({ length: count }, () => ["users", "newUsersCount"] as [string, string]);
  expect(errorsOf(await hr.post("/analytics/schema", schemaWith(figures(201))))).toMatchObject({ status: 422, fields: ["sections"] });
  const block = { schema_id: await makeSchema(hr, figures(200)), date_range: ["2026-01-01", "2026-01-31"] };
  const orderBlocks = (count: number) =>
    hr.post("/analytics/reports", { name: "Long", blocks: Array.from({ length: count }, () => block) });
  // Each block brings 200 figures, so five blocks make exactly 1000 and are accepted, while six
  // make 1200 and are refused.
  expect([(await orderBlocks(5)).status, (await orderBlocks(6)).body.fields.blocks]).toEqual([
    200,
    [expect.stringContaining("1000 figures")],
  ]);
});

it("advises a longer step where a diagram would have more than a hundred bars", async () => {
  const kind = { period: "range", format: "diagram" } as const;
  // One bar per day over the whole of 2025 makes 365 bars, far more than a hundred.
  const days = { options: { diagramType: ["bar" as const], xRange: "days" as const } };
  const response = await orderWithNewSchema(hr, [["users", "retentionRateDiagram", days]], {
    kind,
    date_range: ["2025-01-01", "2025-12-31"],
  });
  expect(response.body.fields.blocks[0]).toContain("longer time step");
});
