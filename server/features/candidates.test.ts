/*
 * Tests the candidates' routes by HTTP requests to a running test server, and compares the
 * responses with the store. Most blocks share one server, whose offices, steps and vacancies are
 * created once and found by short names in `recordIds`. The order of the blocks matters: the list
 * replaces the existing candidates by four known ones, which the widget tests then count, and the
 * permission tests clear the candidates again. The test of a widget in another time zone starts
 * its own server.
 */
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import type { Id } from "#common/api.ts";
import { candidate, candidatesEducation, usersCandidates } from "#common/records/candidate.ts";
import { candidateHiringStep, candidateHiring } from "#common/records/candidateHiring.ts";
import { department } from "#common/records/department.ts";
import { location } from "#common/records/location.ts";
import { platform } from "#common/records/platform.ts";
import { role } from "#common/records/role.ts";
import { skill, skillRange } from "#common/records/skill.ts";
import { step } from "#common/records/step.ts";
import { tag } from "#common/records/tag.ts";
import { user } from "#common/records/user.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { setSetting } from "../engine/settings.ts";
import { errorsOf, startTesting, type ApiResponse, type SignedIn, type Testing } from "../testing.ts";

let vorkan: Testing;
let recruiter: SignedIn;
/**
 * Maps a short name to the id of its record. `withIds` relies on these keys: it turns
 * `stepIds=offer` into the id of that step, but leaves `status=all` alone, as there is no record
 * named `all`.
 */
const recordIds: Record<string, Id> = {};
beforeAll(async () => {
  vorkan = await startTesting();
  const { store } = vorkan;
  recruiter = vorkan.person(["all"]);
  recordIds.lviv = store.insert(location, { name: "Lviv" });
  recordIds.warsaw = store.insert(location, { name: "Warsaw" });
  recordIds.fair = store.insert(platform, { name: "Fair" });
  recordIds.call = store.insert(step, { name: "Call" });
  recordIds.offer = store.insert(step, { name: "Offer" });
  recordIds.sales = store.insert(department, { name: "Sales" });
  // The department names matter for sorting: "Sales" comes before "Trade", so a list ordered by
  // department shows a candidate for the clerk's place before one for the baker's.
  recordIds.baker = store.insert(vacancy, { name: "Baker", departmentId: store.insert(department, { name: "Trade" }) });
  recordIds.clerk = store.insert(vacancy, { name: "Clerk", departmentId: recordIds.sales });
});
afterAll(() => vorkan.close());

const path = "/candidates/common";
/**
 * Creates the candidate through the route, as a form would. The given values come last and can
 * replace the default names. If the request is refused, the result is undefined, as the status is
 * not checked here.
 */
const createCandidate = async (values: object = {}) =>
  (await recruiter.post(path, { firstName: "Nina", lastName: "Savchuk", ...values })).body.result as Id;
/**
 * Reads the store directly, so the result does not depend on what a viewer may see.
 */
const record = (id: Id) => vorkan.store.get(candidate, id);
/** Creates a hiring on a step. */
function addHiring(candidateId: Id, vacancyId: Id, stepId: Id, more: object = {}): Id {
  // Writes to the store without using a route, which allows tests to set states such as an
  // archived hiring at once. `currentStepId` and the step row marked as current have to name the
  // same step.
  const { store } = vorkan;
  const id = store.insert(candidateHiring, { candidateId, vacancyId, currentStepId: stepId, ...more });
  store.insert(candidateHiringStep, { candidateVacancyId: id, stepId, status: "pending", current: true });
  return id;
}
/** Replaces names in queries by ids, as in `vacancyIds=baker,clerk`. */
const withIds = (query: string) => query.replace(/(?<=[=,])[a-z]+/g, (word) => recordIds[word] ?? word);
const statusOf = ({ status }: ApiResponse) => status;

describe("a candidate", () => {
  it("is returned with all its rows", async () => {
    const { store } = vorkan;
    const skillId = store.insert(skill, { name: "Baking" });
    const rangeId = store.insert(skillRange, { skillId, range: "Master" });
    const tagId = store.insert(tag, { name: "Fast" });
    // The address is sent with a space at its end and expected back without it, while its capital
    // letter is kept.
    const id = await createCandidate({
      gender: null,
      email: "Nina@vorkan.test ",
      contacts: [{ type: "telegram", value: "@nina", primary: true }],
      experiences: [{ company: "Oven", position: "Baker", startDate: "2020-01-01", endDate: null }],
      languages: [{ languageId: "uk", rangeId: "7" }],
      skills: [{ skillId, rangeId }],
      tagIds: [tagId],
      recruiterIds: [recruiter.id],
    });
    const relations = "contacts,experiences,skills_ranges,tags,users_candidates,linked_vacancies.*,associated_user";
    // Related rows are not nested in the candidate: it holds their ids, and the rows are found
    // under these ids in objects of their own. The checks below follow that path.
    const { data } = (await recruiter.get(`${path}/${id}?relations=${relations}`)).body;
    const found = data.candidate[id];
    expect(found).toMatchObject({
      email: "Nina@vorkan.test",
      status: "active",
      readonly: false,
      byUser: false,
      tags: [tagId],
      linkedVacancies: [],
      associatedUser: null,
    });
    expect(data.candidatesContact[found.contacts[0]]).toMatchObject({ value: "@nina", primary: true, ordering: 0 });
    expect(data.candidatesExperience[found.experiences[0]].company).toBe("Oven");
    expect(data.skill[found.skills[0]]).toMatchObject({ skill: { id: skillId, name: "Baking" }, range: { id: rangeId, range: "Master" } });
    expect(data.language[found.languages[0]]).toMatchObject({ language_id: "uk", language_range_id: "7", ordering: 0 });
    expect(data.usersCandidates[found.usersCandidates[0]].user).toBe(recruiter.id);
    // Without the parameter, the property is missing altogether, which differs from the empty list
    // of a candidate who has no contacts.
    const withoutRelations = (await recruiter.get(`${path}/${id}`)).body.data.candidate[id];
    expect(withoutRelations.contacts).toBeUndefined();
  });

  // Each case has the sent values and the exact list of refused fields. The date of today shows
  // that a birth date has to be earlier than that, and the last case that two faults are reported
  // together instead of stopping at the first.
  it.each([
    [{ phone: "+100" }, ["phone"]],
    [{ birthDate: "1890-01-01" }, ["birthDate"]],
    [{ birthDate: new Date().toISOString().slice(0, 10) }, ["birthDate"]],
    [{ contacts: [{ type: "email", value: "nobody" }] }, ["contacts"]],
    // An end year requires a start year.
    [{ educations: [{ university: "A", degree: "B", specialty: "C", endYear: 1999 }] }, ["educations"]],
    [{ experiences: [{ company: "A", position: "B", startDate: "2020-01-02", endDate: "2020-01-01" }] }, ["experiences"]],
    [{ firstName: " ", status: "lost" }, ["firstName", "status"]],
  ])("is refused when %j is wrong", async (values, fields) => {
    // The names are set first, so that a case can replace them, as the one with a blank first name
    // does.
    expect(errorsOf(await recruiter.post(path, { firstName: "Nina", lastName: "Savchuk", ...values })).fields).toEqual(fields);
  });

  it("loses the years of an education that a form leaves out", async () => {
    const studies = { university: "A", degree: "B", specialty: "C" };
    const id = await createCandidate({ educations: [{ ...studies, startYear: 2000, endYear: 2004 }] });
    const stored = () => vorkan.store.find(candidatesEducation, "candidateId = ?", id);
    // The id of the stored row is sent along, so that the change refers to this education. The
    // left out `endYear` has to become null rather than keep 2004.
    await recruiter.patch(`${path}/${id}`, { educations: [{ id: stored()[0]!.id, ...studies, startYear: 2000 }] });
    expect(stored()).toMatchObject([{ startYear: 2000, endYear: null }]);
  });

  it("is broadcast to other pages, with the vacancies whose counts change", async () => {
    // The page has to be open before the candidate is created, as it is to receive the events of
    // that request.
    const page = await recruiter.page("another");
    const id = await createCandidate({ vacancies: [{ vacancyId: recordIds.baker, steps: [{ stepId: recordIds.call }] }] });
    const vacancyEvent = { name: "vacancies:item.update", payload: { data: { id: recordIds.baker } } };
    // `toEqual` requires exactly these two events in this order: first the vacancy, then the
    // candidate.
    expect(await page.received()).toEqual([vacancyEvent, { name: "candidates.update", payload: { data: { id } } }]);
    await recruiter.patch(`${path}/${id}`, { status: "archived" });
    // Archiving the candidate changes the vacancy's counts too. Here other events may arrive as
    // well, since only the presence of this one is checked.
    expect(await page.received()).toContainEqual(vacancyEvent);
  });

  it("is found by an email address, even if another candidate has the same one", async () => {
    const email = "twice@vorkan.test";
    const first = await createCandidate({ email });
    // A second candidate with the same address is accepted, so the search has to choose between
    // the two.
    expect(await createCandidate({ email })).toEqual(expect.any(String));
    // The address is sent in capitals, so the search has to ignore case. Of the two candidates,
    // the one created first is returned.
    expect((await recruiter.get(`/candidates/email/${encodeURIComponent(email.toUpperCase())}`)).body.result).toBe(first);
    // The address contains an encoded plus sign, which must not break the request. An unknown
    // address is no error: the status is 200 and the result null.
    expect(await recruiter.get("/candidates/email/free%2B1%40vorkan.test")).toMatchObject({ status: 200, body: { result: null } });
  });

  it("includes the employee whom the candidate became, and is hidden from that employee", async () => {
    const id = await createCandidate();
    // `person` creates a user with the given permissions, here none, whose record refers to the
    // candidate.
    const employee = vorkan.person([], { candidateId: id });
    expect((await recruiter.get(`${path}/${id}?relations=associated_user`)).body.data.candidate[id].associatedUser).toBe(employee.id);
    expect((await employee.get(`${path}/${id}`)).status).toBe(403);
  });

  it("is deleted with its rows, while the employee whom the candidate became remains", async () => {
    const id = await createCandidate({ recruiterIds: [recruiter.id] });
    addHiring(id, recordIds.baker!, recordIds.call!);
    const employee = vorkan.person([], { candidateId: id });
    // The response to a deletion still contains the deleted candidate.
    expect((await recruiter.delete(`${path}/${id}`)).body.data.candidate[id].lastName).toBe("Savchuk");
    const remaining = [usersCandidates, candidateHiring].flatMap((kind) => vorkan.store.find(kind, "candidateId = ?", id));
    // No assigned recruiters or hirings of the candidate may remain. The employee still exists,
    // but the reference to the candidate has become null.
    expect([remaining, vorkan.store.get(user, employee.id)!.candidateId]).toEqual([[], null]);
  });

  it("can be linked to a new employee only by users who can read candidates", async () => {
    const id = await createCandidate();
    const roleId = vorkan.store.insert(role, { name: "Newcomer", permissions: [] });
    // Creates an employee on behalf of a new user who has exactly the given permissions. The
    // addresses differ, so that the two employees of this test cannot collide.
    const createEmployee = async (keys: string[], email: string) => {
      const body = { firstName: "Nina", lastName: "Savchuk", email, roleId, candidateId: id };
      return (await vorkan.person(keys).post("/users/common", body)).body.result as Id;
    };
    const keys = ["users.module.read", "users.module.write", "users.information.general.other.write", "users.role.other.write"];
    // The request succeeds without permission to read candidates, but the sent `candidateId` is
    // dropped without an error.
    const unlinkedUser = await createEmployee(keys, "stranger@vorkan.test");
    expect(vorkan.store.get(user, unlinkedUser)!.candidateId).toBeNull();

    // The page is opened after the first attempt, so the event can only stem from the second one.
    const page = await recruiter.page("open");
    const employee = await createEmployee([...keys, "candidates.information.main.read"], "joined@vorkan.test");
    expect(await page.received()).toContainEqual({ name: "candidates.update", payload: { data: { id } } });
    // The link can be followed from both sides: the users can be filtered by the candidate, and
    // the employee includes the candidate's id as a relation.
    expect((await recruiter.get(`/users/common?candidateId=${id}`)).body.result).toEqual([employee]);
    expect((await recruiter.get(`/users/common/${employee}?relations=candidate`)).body.data.user[employee].candidate).toBe(id);
  });
});

describe("the list", () => {
  // Holds the ids of the four candidates by first name, so that the cases can list names instead
  // of ids.
  const ids: Record<string, Id> = {};
  beforeAll(async () => {
    // Removes the candidates of earlier tests, because the expected lists are complete and would
    // otherwise contain strangers.
    vorkan.store.find(candidate, "true").forEach(({ id }) => vorkan.store.remove(candidate, id));
    ids.ann = await createCandidate({
      firstName: "Ann",
      lastName: "Koval",
      phone: "+380671234567",
      email: "ann@vorkan.test",
      recruiterIds: [recruiter.id],
    });
    // The Cyrillic last name serves the search with capital letters, and the British number the
    // search with a national prefix.
    ids.bob = await createCandidate({ firstName: "Bob", lastName: "Ярема", phone: "+447911123456" });
    ids.cid = await createCandidate({ firstName: "Cid", lastName: "Arden", status: "archived" });
    ids.dan = await createCandidate({ firstName: "Dan", lastName: "Zorin" });
    // Ann has one active and one archived hiring with different vacancies and steps. That makes it
    // visible whether a filter looks at active hirings only, and whether two conditions have to
    // hold for the same hiring. Her first hiring is also the one with an office and a platform.
    addHiring(ids.ann, recordIds.baker!, recordIds.call!, { locationId: recordIds.lviv, platformId: recordIds.fair });
    addHiring(ids.ann, recordIds.clerk!, recordIds.offer!, { status: "archived" });
    addHiring(ids.bob, recordIds.clerk!, recordIds.call!);
    // Dan became an employee and has no hirings. He is therefore missing where a filter asks for
    // `associatedUser=false` or for a property of a hiring, even with the value NULL.
    vorkan.person([], { candidateId: ids.dan });
  });
  // Translates an id back into the key of `ids`, the reverse of the usual lookup.
  const nameOf = (id: Id) => Object.keys(ids).find((name) => ids[name] === id);
  // The query comes after the default order, so that a case can replace it: `orderBy=department`
  // then occurs as the second of two values and is the one that counts.
  const listNames = async (query: string, person = recruiter) =>
    ((await person.get(`${path}?orderBy=first_name&orderDir=ASC&${query}`)).body.result as Id[]).map(nameOf).join(" ");

  // The archived candidate is left out unless the status asks for him. Phone searches ignore
  // spaces, punctuation and invisible characters: `067 123-45` finds +380671234567 because the
  // leading zero stands for the country code, so that 6712345 is looked up. `079` must find
  // nobody: without its zero, the remaining 79 would occur in Bob's +447911123456. A filter by
  // step looks at active hirings, so `offer` finds Ann only when archived ones are requested.
  it.each([
    ["", "ann bob dan"],
    ["status=all", "ann bob cid dan"],
    ["search=ЯРЕМ", "bob"],
    ["search=067%20123-45", "ann"],
    ["search=%2B380%20(67)", "ann"],
    [`search=${encodeURIComponent("\u202a+380\u00a0(67) 123‑45–67\u202c")}`, "ann"],
    ["search=067.123.45.67", "ann"],
    ["search=00380671234567", "ann"],
    ["search=07911%20123456", "bob"],
    // The leading zero only counts as a national prefix if at least three digits follow.
    ["search=079", ""],
    ["search=nn%40vork", "ann"],
    [`search=${encodeURIComponent("\u2068ann@vorkan.test\u2069")}`, "ann"],
    ["email=true", "ann"],
    ["associatedUser=false", "ann bob"],
    ["vacancyIds=baker,clerk", "ann bob"],
    ["vacancyIds=clerk", "bob"],
    ["vacancyIds=clerk&hiringStatus=all", "ann bob"],
    ["stepIds=offer", ""],
    ["stepIds=offer&hiringStatus=archived", "ann"],
    // Both conditions apply to the same hiring.
    ["vacancyIds=baker&stepIds=offer&hiringStatus=all", ""],
    ["reachedStepIds=call&platformIds=fair", "ann"],
    ["locationIds=NULL", "bob"],
    ["locationIds=NULL,lviv", "ann bob"],
    ["employmentIds=not-selected", "ann bob"],
    ["createdAtTo=2000-01-01", ""],
    ["orderBy=department", "bob ann dan"],
  ])("for %j contains %j", async (query, names) => {
    // Names are compared as one string, so the order of the list is checked along with its
    // content.
    expect(await listNames(withIds(query))).toBe(names);
  });
});

// Uses the candidates that the tests of the list have created.
it.each([
  ["count-preview?", "3"],
  ["count-preview?steps=call&locations=lviv", "1"],
  // As in the list, nobody matches a deleted record.
  ["count-preview?vacancies=0c5b1f0e-deleted-since-0000000000000", "0"],
  ["analytics-preview?dataToDisplay=hiringSteps&timeRange=current_state", "Call 2"],
  ["analytics-preview?dataToDisplay=vacancies&timeRange=all_time", "Clerk 2, Baker 1"],
  ["analytics-preview?dataToDisplay=vacancies&timeRange=all_time&vacancies=0c5b1f0e-deleted-since-0000000000000", ""],
  ["analytics-preview?dataToDisplay=vacancies&timeRange=all_time&locations=lviv", "Baker 1"],
  ["analytics-preview?dataToDisplay=vacancies&timeRange=all_time&locations=NULL", "Clerk 2"],
  ["analytics-preview?dataToDisplay=platforms&timeRange=period_new_candidates&period=current_year", "Fair 1"],
  ["analytics-preview?dataToDisplay=platforms&timeRange=period_all_candidates&period=custom&start=2000-01-01&end=2000-01-31", ""],
  ["analytics-preview?dataToDisplay=recruiters&timeRange=current_state&steps=call", "Olha Koval 1"],
  ["analytics-preview?dataToDisplay=recruiters&timeRange=current_state&recruitersStatus=blocked", ""],
  ["analytics-preview?dataToDisplay=vacancies&timeRange=current_state&hiringStatus=archived", "Clerk 1"],
  ["analytics-preview?dataToDisplay=vacancies&timeRange=all_time&candidatesStatus=archived", ""],
])("a widget for %j shows %j, as a preview and on a panel", async (query, expected) => {
  // For `count-preview?steps=call` this gives the kind `count` and the parameters `steps=call`.
  // The kind is used for both paths below.
  const [kind, parameters] = withIds(query).split("-preview?");
  // Whatever is not one of the five named parameters counts as a filter. The preview gets filters
  // as plain parameters, whereas a stored widget has them in an object of their own.
  const { dataToDisplay, timeRange, period, start, end, ...filters } = Object.fromEntries(new URLSearchParams(parameters));
  const payload = { dataToDisplay, timeRange, period, start, end, filters };
  const widget = { type: "candidates", size: "3:2", coordinates: ["0", "0"], payload };
  const { data: created } = (await recruiter.post("/dashboard", { name: "Mine", widgets: [widget] })).body;
  // Requests the same figures in two ways: first with the parameters in the address, then by the
  // id of the widget that was just stored on a panel. Both have to give the expected text.
  for (const widgetPath of [`${kind}-preview?${parameters}`, `${kind}/${Object.keys(created.dashboardPanelsWidgets)[0]}`]) {
    const { data } = (await recruiter.get(`/candidates/widget/${widgetPath}`)).body;
    // Test users have numbered names, such as "Olha Koval 1001".
    const points = data.result?.map(({ name, value }: { name: string; value: number }) => `${name.replace(/ \d+$/, "")} ${value}`);
    // A counting widget returns a plain number, for which `points` is undefined and the number
    // itself is compared. An empty diagram gives an empty string, which `??` keeps, so it is not
    // mistaken for a count.
    expect(points?.join(", ") ?? String(data)).toBe(expected);
  }
});

it("a widget counts days in the company's time zone", async () => {
  // Uses a server of its own, so that the time zone and the hiring of this test do not affect the
  // shared one.
  const company = await startTesting();
  try {
    const { store } = company;
    setSetting(store, "main.timezone", "Asia/Tokyo");
    const vacancyId = store.insert(vacancy, { name: "Baker" });
    // `closedAt` is a day without a time, while `createdAt` is a moment in UTC. Comparing the two
    // correctly depends on the time zone.
    const closed = { createdAt: "2026-03-01T09:00:00.000Z", closedStatus: "rejected", closedAt: "2026-04-30" } as const;
    store.insert(candidateHiring, { candidateId: store.insert(candidate, { firstName: "Ada" }), vacancyId, ...closed });
    // Counts the vacancies in the diagram for a period that begins on the given day. The end stays
    // the same, so only the start decides.
    const countFrom = async (start: string) => {
      const query = `dataToDisplay=vacancies&timeRange=period_all_candidates&period=custom&start=${start}&end=2026-05-31`;
      return (await company.person(["all"]).get(`/candidates/widget/analytics-preview?${query}`)).body.data.result.length;
    };
    // The hiring still counts on the day it was closed, but not on the next. In Tokyo, 1 May
    // begins at 15:00 UTC on 30 April, so comparing with the UTC date of that moment would wrongly
    // count it.
    expect([await countFrom("2026-04-30"), await countFrom("2026-05-01")]).toEqual([1, 0]);
  } finally {
    // Closes the extra server even if an expectation fails.
    await company.close();
  }
});

describe("diagrams of a period, in a time zone ahead of UTC", () => {
  let driver: Id;
  beforeAll(() => {
    const { store } = vorkan;
    // The setting stays in force for the later blocks, which use the same server. Kyiv is two
    // hours ahead of UTC on the winter days used here, so a day there begins at 22:00 UTC.
    setSetting(store, "main.timezone", "Europe/Kyiv");
    driver = store.insert(vacancy, { name: "Driver" });
    // Creates a hiring with the given steps, for a new candidate each time. The creation date lies
    // before the tested periods, so a hiring is left out only because of its steps, its closing or
    // its archiving.
    const apply = (hiring: object, steps: Record<string, string>) => {
      const candidateId = store.insert(candidate, { firstName: "Ihor", lastName: "Hai", createdAt: "2025-11-03T08:00:00.000Z" });
      const createdAt = "2025-11-03T08:00:00.000Z";
      const id = store.insert(candidateHiring, { candidateId, vacancyId: driver, createdAt, updatedAt: createdAt, ...hiring });
      for (const [name, activatedAt] of Object.entries(steps))
        store.insert(candidateHiringStep, { candidateVacancyId: id, stepId: recordIds[name]!, activatedAt });
    };
    // In January, Call counts the first, the third and the archived hiring, which gives 3. Offer
    // counts the second and the third, which gives 2. The third counts for both, since it changes
    // its step in the last minute of the month.
    apply({}, { call: "2025-11-03T08:00:00.000Z" });
    apply({}, { call: "2025-11-03T08:00:00.000Z", offer: "2025-12-20T08:00:00.000Z" });
    // The offers are made a minute before midnight in Kyiv, and at midnight.
    apply({}, { call: "2025-12-20T08:00:00.000Z", offer: "2026-01-31T21:59:00.000Z" });
    // In Kyiv this is the first moment of February, so the offer is missing from January's steps.
    // The hiring itself was created in November and still counts in the diagram of vacancies.
    apply({}, { offer: "2026-01-31T22:00:00.000Z" });
    // Closed on the last day of the year.
    apply({ closedStatus: "successful", closedAt: "2025-12-31" }, { offer: "2025-12-31T15:00:00.000Z" });
    // Archived in Kyiv's first hour of the next year.
    apply({ status: "archived", updatedAt: "2025-12-31T22:30:00.000Z" }, { call: "2025-11-03T08:00:00.000Z" });
  });

  // A hiring counts for each step that it was on during the period.
  it.each([
    ["hiringSteps", "2026-01-01", "2026-01-31", { Call: 3, Offer: 2 }],
    ["hiringSteps", "2025-12-01", "2025-12-31", { Call: 4, Offer: 2 }],
    ["vacancies", "2026-01-01", "2026-01-31", { Driver: 5 }],
    ["vacancies", "2025-12-31", "2025-12-31", { Driver: 6 }],
  ])("%s from %s to %s", async (dataToDisplay, start, end, expected) => {
    // The filter by this block's own vacancy keeps out the hirings that earlier tests have left in
    // the store.
    const query = new URLSearchParams({
      dataToDisplay,
      start,
      end,
      timeRange: "period_all_candidates",
      period: "custom",
      vacancies: driver,
    });
    const { data } = (await recruiter.get(`/candidates/widget/analytics-preview?${query}`)).body;
    // Turning the points into an object compares the values by name, regardless of their order in
    // the diagram.
    expect(Object.fromEntries(data.result.map(({ name, value }: { name: string; value: number }) => [name, value]))).toEqual(expected);
  });
});

describe("the history", () => {
  it("lists who has changed what, with the names of deleted records", async () => {
    const { store } = vorkan;
    const tagId = store.insert(tag, { name: "Slow" });
    const id = await createCandidate({ contacts: [{ type: "phone", value: "+380671234567" }], tagIds: [tagId] });
    // The contact's id is needed below, so that the change refers to the existing contact and is
    // recorded as one entry with the old and the new value.
    const [contact] = store.all<{ id: Id }>("SELECT id FROM candidatesContact WHERE candidateId = ?", id);
    const before = record(id)!;
    // The last name is sent with its present value and must not lead to an entry, while the first
    // name and the removed tag lead to one each.
    await recruiter.patch(`${path}/${id}`, { firstName: "Ina", lastName: before.lastName, tagIds: [] });
    await recruiter.patch(`${path}/${id}`, { contacts: [{ id: contact!.id, type: "phone", value: "+380671234568" }] });
    // The tag is deleted before the history is read, so its name has to come from the history
    // itself or from what was kept of the tag.
    store.remove(tag, tagId);
    const { data, result } = (await recruiter.get(`/candidates/histories/${id}?orderBy=created_at&orderDir=ASC`)).body;
    // The expected list has to match in length, so creating the candidate and sending an unchanged
    // name must not add entries.
    expect(result.map((entry: Id) => data.candidateHistory[entry])).toMatchObject([
      { field: "first_name", oldValue: "Nina", newValue: "Ina", user: recruiter.id, candidateId: id },
      { field: "tags", oldValue: tagId, newValue: null, relations: { [tagId]: { name: "Slow" } } },
      { field: "contacts", payload: { old_contact: { value: "+380671234567" }, new_contact: { value: "+380671234568" } } },
    ]);
  });
});

describe("permission to", () => {
  const information = "candidates.information";
  const main = `${information}.main.read`;
  /**
   * A user with all permissions, a recruiter of one office, a user who reads names only, and one without permissions for candidates. Each
   * case lists the expected results in this order.
   */
  let viewers: SignedIn[];
  // Holds the ids of three candidates: `near` has hirings in the viewers' office, `far` has one in
  // another office, and `free` has no hiring and thus no office.
  const candidateIds: Record<string, Id> = {};
  beforeAll(() => {
    // Gives reading and writing for five sections. Contacts are missing on purpose, which several
    // cases below rely on.
    const keys = ["main", "vacancies", "tags", "salary", "platforms"].flatMap((section) => [
      `${information}.${section}.read`,
      `${information}.${section}.write`,
    ]);
    viewers = [
      recruiter,
      vorkan.person([...keys, "candidates.create", "candidates.archive.delete", `${information}.history.read`], {
        locationId: recordIds.lviv,
      }),
      vorkan.person([main, "candidates.location.other.read"], { locationId: recordIds.lviv }),
      vorkan.person(["users.module.read"]),
    ];
  });
  beforeAll(async () => {
    // The cases expect exact totals, so the candidates of earlier blocks have to go first.
    vorkan.store.find(candidate, "true").forEach(({ id }) => vorkan.store.remove(candidate, id));
    [candidateIds.near, candidateIds.far, candidateIds.free] = [
      await addCandidate(recordIds.lviv),
      await addCandidate(recordIds.warsaw, "Elsewhere"),
      await addCandidate(),
    ];
    // Gives this candidate a second vacancy, so that two are expected where a viewer can see the
    // hirings.
    addHiring(candidateIds.near, recordIds.clerk!, recordIds.call!, { locationId: recordIds.lviv });
    // Removes the contact and adds it again in a second request. This puts the value into the
    // history, where the case about former contacts looks for it.
    await recruiter.patch(`${path}/${candidateIds.near}`, { contacts: [] });
    await recruiter.patch(`${path}/${candidateIds.near}`, { contacts: [{ type: "other", value: "@nina" }] });
  });
  /** Creates another candidate, with or without an office. */
  async function addCandidate(locationId?: Id, lastName?: string): Promise<Id> {
    // The new candidate gets a new tag, a city and a contact, so that each of these properties has
    // a value that can be seen or hidden.
    const tagIds = [vorkan.store.insert(tag, { name: "Fast" })];
    const id = await createCandidate({
      city: "Lviv",
      contacts: [{ type: "other", value: "@nina" }],
      tagIds,
      ...(lastName && { lastName }),
    });
    // The office belongs to the hiring, not to the candidate. Without an office no hiring is
    // created either.
    if (locationId) addHiring(id, recordIds.baker!, recordIds.call!, { locationId });
    return id;
  }
  const rename = (viewer: SignedIn, id: Id, more: object = {}) => viewer.patch(`${path}/${id}`, { firstName: "Ina", ...more });
  // The total does not depend on the page size, so one row per page is enough. A refused request
  // has no `meta` and gives undefined.
  const total = async (viewer: SignedIn, query: string) => (await viewer.get(`${path}?page=1&perPage=1&${query}`)).body.meta?.total;
  // A refused request has no `data`, and the optional chain then gives undefined instead of
  // failing on the missing candidate.
  const readProperty = async (viewer: SignedIn, property: string, id = candidateIds.near!) =>
    (await viewer.get(`${path}/${id}?relations=tags,contacts,linked_vacancies.*`)).body.data?.candidate[id][property];
  const canSee = async (viewer: SignedIn, property: string) => {
    // An empty list counts as not visible, just like a missing property. This only works because
    // the candidate has at least one row in each list that the cases ask for.
    const value = await readProperty(viewer, property);
    return Array.isArray(value) ? value.length > 0 : !!value;
  };

  // The office recruiter's total is 2, because candidates without an office are visible along with
  // those of the own one. Filtering by phone contacts shows how a hidden property is treated: the
  // first viewer gets the true answer 0, as the contacts are of another type, while the next two
  // get 2 and 3, their totals without a filter.
  it.each<[string, (viewer: SignedIn) => Promise<unknown>, unknown[]]>([
    ["see the list", (viewer) => total(viewer, ""), [3, 2, 3, undefined]],
    ["find somebody of another office", (viewer) => total(viewer, "search=elsewhere"), [1, 0, 1, undefined]],
    ["search by email address", async (viewer) => statusOf(await viewer.get("/candidates/email/a%40b.c")), [200, 200, 200, 403]],
    ["open somebody of another office", async (viewer) => statusOf(await viewer.get(`${path}/${candidateIds.far}`)), [200, 403, 200, 403]],
    ["see the tags", (viewer) => canSee(viewer, "tags"), [true, true, false, false]],
    ["see the address", (viewer) => canSee(viewer, "city"), [true, true, false, false]],
    ["see the contacts", (viewer) => canSee(viewer, "contacts"), [true, false, false, false]],
    ["see the hirings", (viewer) => canSee(viewer, "linkedVacancies"), [true, true, false, false]],
    // Filters and sort orders by hidden properties are ignored, so that all visible candidates are counted.
    ["infer contacts from a filter", (viewer) => total(viewer, "contactType=phone"), [0, 2, 3, undefined]],
    ["infer hirings from a filter", (viewer) => total(viewer, `stepIds=${recordIds.offer}`), [0, 0, 3, undefined]],
    [
      "infer from the order who has hirings",
      async (viewer) => (await viewer.get(`${path}?orderBy=department&orderDir=ASC`)).body.result?.[0] === candidateIds.near,
      [true, true, false, false],
    ],
    [
      "find former contacts in the history",
      async (viewer) => {
        // A refused request gives an empty text, in which the contact cannot be found. The whole
        // answer is searched, because the value could appear in any part of an entry.
        const { data } = (await viewer.get(`/candidates/histories/${candidateIds.near}`)).body;
        return JSON.stringify(data ?? "").includes("@nina");
      },
      [true, false, false, false],
    ],
    [
      "receive events about another office",
      async (viewer) => {
        const page = await viewer.page(viewer.id);
        // The viewer's id makes the note different for each viewer, so that each request changes
        // the candidate.
        await recruiter.patch(`${path}/${candidateIds.far}`, { note: `Called ${viewer.id}` });
        // Other events may arrive too, so the name and the id are both compared.
        return (await page.received()).some(({ name, payload }) => name === "candidates.update" && payload.data?.id === candidateIds.far);
      },
      [true, false, true, false],
    ],
    [
      "see the vacancies of the hirings",
      async (viewer) => {
        const { data } = (await viewer.get(`${path}/${candidateIds.near}?relations=linked_vacancies.*`)).body;
        // A viewer who cannot see the hirings must not receive their vacancies as related records
        // either.
        return Object.keys(data?.vacancy ?? {}).length;
      },
      [2, 2, 0, 0],
    ],
    ["rename one", async (viewer) => statusOf(await rename(viewer, await addCandidate(recordIds.lviv))), [200, 200, 403, 403]],
    ["rename one of another office", async (viewer) => statusOf(await rename(viewer, candidateIds.far!)), [200, 403, 403, 403]],
    ["rename one without an office", async (viewer) => statusOf(await rename(viewer, candidateIds.free!)), [200, 200, 403, 403]],
    [
      "change the contacts with the name",
      async (viewer) => {
        // Each viewer gets a new candidate, since an earlier viewer's change would otherwise
        // distort the result.
        const id = await addCandidate();
        await rename(viewer, id, { contacts: [] });
        const contacts = vorkan.store.all("SELECT 1 FROM candidatesContact WHERE candidateId = ?", id);
        // The result is read from the store. For the second viewer the name changes and the
        // contact remains: the part without permission is skipped and the rest of the request
        // still applies.
        return `${record(id)!.firstName}, contacts: ${contacts.length}`;
      },
      ["Ina, contacts: 0", "Ina, contacts: 1", "Nina, contacts: 1", "Nina, contacts: 1"],
    ],
    ["read the history", async (viewer) => statusOf(await viewer.get(`/candidates/histories/${candidateIds.near}`)), [200, 200, 403, 403]],
    ["delete one", async (viewer) => statusOf(await viewer.delete(`${path}/${await addCandidate()}`)), [200, 200, 403, 403]],
    ["create one", async (viewer) => statusOf(await viewer.post(path, { firstName: "A", lastName: "B" })), [200, 200, 403, 403]],
  ])("%s", async (_, request, expected) => {
    const results: unknown[] = [];
    // The requests run one after another, because viewers change shared candidates and the results
    // have to keep the order of `viewers`.
    for (const viewer of viewers) results.push(await request(viewer));
    expect(results).toEqual(expected);
  });

  it("rename candidates does not include archiving them", async () => {
    const id = await addCandidate();
    // The user may write the main data, so the name is changed, but the status sent in the same
    // request is ignored. Checking both shows that the request as a whole was not refused.
    await rename(vorkan.person([main, `${information}.main.write`]), id, { status: "archived" });
    expect(record(id)).toMatchObject({ firstName: "Ina", status: "active" });
  });
});
