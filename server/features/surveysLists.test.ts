/*
 * Checks the lists of survey results, evaluation runs and forms over HTTP: search, filters,
 * sorting and counts. One server serves all tests, and `beforeAll` fills its store with a small
 * fixed set of records. `ids` connects the parts: the setup writes it, the query table refers to
 * its names, and ids in a response are turned back into names for comparison. Because the store is
 * shared, a test that adds a result or a run has to remove it, or later totals change.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { department } from "#common/records/department.ts";
import { location } from "#common/records/location.ts";
import { survey } from "#common/records/survey.ts";
import { surveyEvaluationResult } from "#common/records/surveyEvaluation.ts";
import { surveyResult } from "#common/records/surveyResult.ts";
import { user } from "#common/records/user.ts";
import { startTesting, type SignedIn, type Testing } from "../testing.ts";

let vorkan: Testing;
let hr: SignedIn;
/** Ids by name. A result is named after its respondent and its form: "iryna month". */
const ids: Record<string, Id> = {};
beforeAll(async () => {
  vorkan = await startTesting();
  const { store } = vorkan;
  hr = vorkan.person(["all"], { firstName: "Hanna", lastName: "Kravchuk" });
  ids.hr = hr.id;
  ids.sales = store.insert(department, { name: "Sales" });
  ids.iryna = store.insert(user, { firstName: "Ірина", lastName: "Їжак", email: "i@vorkan.test", departmentId: ids.sales });
  // The last name equals a word of a form's name, so a search for "month" has to look in both
  // places. "party month" finds only this candidate's result: "party" comes from "Summer party",
  // "month" from the last name.
  ids.ada = store.insert(candidate, { firstName: "Ada", lastName: "Month" });
  ids.month = store.insert(survey, { name: "First month", type: "survey" });
  ids.party = store.insert(survey, { name: "Summer party", status: "disable" });
  const days = ["2027-01-01", "2027-01-02", "2027-01-03", "2027-01-04"].map((day) => `${day}T10:00:00.000Z`);
  // `values` is spread last, so a `surveyId` in it replaces the default form "First month". The
  // days differ, which makes the order by `created_at` certain.
  const addResult = (name: string, dayIndex: number, values: object) =>
    (ids[name] = store.insert(surveyResult, { surveyId: ids.month!, createdAt: days[dayIndex]!, ...values }));
  addResult("iryna month", 0, { userId: ids.iryna, reviewStatus: "inReview" });
  addResult("iryna party", 1, { userId: ids.iryna, surveyId: ids.party });
  addResult("ada party", 2, { candidateId: ids.ada, surveyId: ids.party, status: "archived" });
  // Has no respondent, so it is in the full list but under neither value of `respondent`.
  addResult("nobody month", 3, {});
  // Both runs have the same name, so in "year ada" the word "year" fits both and only the
  // evaluated person tells them apart.
  const addRun = (name: string, values: object) =>
    (ids[name] = store.insert(surveyEvaluationResult, { name: "Half a year", assignedAt: days[0]!, ...values }));
  addRun("iryna run", { evaluateeId: ids.iryna, status: "completed" });
  addRun("ada run", { evaluatee_candidateId: ids.ada, responsibleId: hr.id });
});
afterAll(() => vorkan.close());

/** A name after "$" stands for its id. */
const lists: [path: string, query: string, found: string[]][] = [
  ["results", "", ["nobody month", "ada party", "iryna party", "iryna month"]],
  ["results", "search=їжАК", ["iryna party", "iryna month"]],
  ["results", "search=month", ["nobody month", "ada party", "iryna month"]],
  ["results", "search=month їжак", ["iryna month"]],
  ["results", "search=party month", ["ada party"]],
  ["results", "surveysIds=$month", ["nobody month", "iryna month"]],
  ["results", "respondent=user", ["iryna party", "iryna month"]],
  ["results", "respondent=candidate", ["ada party"]],
  ["results", "userIds=$iryna&reviewStatus=inReview", ["iryna month"]],
  ["results", "status=archived", ["ada party"]],
  ["common/evaluations/results", "search=year ada", ["ada run"]],
  ["common/evaluations/results", "departmentIds=$sales", ["iryna run"]],
  ["common/evaluations/results", "evaluatee=evaluatee_candidate", ["ada run"]],
  ["common/evaluations/results", "status=completed", ["iryna run"]],
  ["common/evaluations/results", "responsibleIds=$hr", ["ada run"]],
  ["common", "types=survey", ["month"]],
  ["common", "status=disable", ["party"]],
];
test.each(lists)("the list %s?%s contains %j", async (path, query, expected) => {
  // Order matters only for `results`, since the other lists expect a single record.
  const orderBy = path === "results" ? "created_at" : "updated_at";
  // Without the flag `g`, only the first "$name" is replaced, which is enough while a query holds
  // one at most.
  const fullQuery = query.replace(/\$(\w+)/, (_, name: string) => ids[name]!);
  // `encodeURI` escapes spaces and Cyrillic letters but keeps "&" and "=", so one query may hold
  // several parameters.
  const { body } = await hr.get(`/surveys/${path}?page=1&perPage=25&orderBy=${orderBy}&orderDir=DESC&${encodeURI(fullQuery)}`);
  const names = body.result.map((id: Id) => Object.keys(ids).find((name) => ids[name] === id));
  expect([names, body.meta.total]).toEqual([expected, expected.length]);
});

test("filters do not reveal the office of others", async () => {
  const { store } = vorkan;
  const office = store.insert(location, { name: "Kyiv" });
  store.update(user, ids.iryna!, { locationId: office });
  // Can read employees' evaluations, but not offices. Were the filter applied, getting one run
  // alone would tell this reader who works there.
  const reader = vorkan.person(["surveys.evaluation.results.user.read"]);
  const findRuns = async (person: SignedIn) =>
    (await person.get(`/surveys/common/evaluations/results?locationIds=${office}&evaluatee=evaluatee`)).body.result;
  // Its subject is not given this office: HR's filter leaves the run out (1 found), while the
  // reader gets both (2 found).
  const other = store.insert(surveyEvaluationResult, { name: "Elsewhere", evaluateeId: hr.id, assignedAt: store.now().toISOString() });
  // without permission to see offices, the filter is ignored
  expect([(await findRuns(hr)).length, (await findRuns(reader)).length]).toEqual([1, 2]);
  store.remove(surveyEvaluationResult, other);
});

test("results can be sorted by the names of their forms", async () => {
  // By date the forms would come as month, party, party, month, so the grouped names show that
  // `orderBy` had an effect.
  const sorted = (await hr.get("/surveys/results?orderBy=survey&orderDir=ASC&relations=surveys")).body;
  const names = sorted.result.map((id: Id) => sorted.data.survey[sorted.data.surveyResult[id].survey].name);
  expect(names).toEqual(["First month", "First month", "Summer party", "Summer party"]);
});

test("forms count their results", async () => {
  // The archived result counts too: without it, the party form would have 1 instead of 2.
  const { data } = (await hr.get("/surveys/common?relations=results.count")).body;
  expect([data.survey[ids.month!].submitted, data.survey[ids.party!].submitted]).toEqual([2, 2]);
});

test("deleting a form keeps its results, without the form's name", async () => {
  const id = vorkan.store.insert(survey, { name: "Gone" });
  const result = vorkan.store.insert(surveyResult, { surveyId: id });
  expect((await hr.delete(`/surveys/common/${id}`)).status).toBe(200);
  expect((await hr.get(`/surveys/results/${result}?relations=surveys`)).body.data.surveyResult[result]).toMatchObject({ survey: null });
  await hr.delete(`/surveys/results/${result}`);
});

test("a search does not reveal respondents whose names are hidden", async () => {
  // can read the results of all candidates, but not the candidates themselves
  const reader = vorkan.person([
    "surveys.results.candidates.read",
    "surveys.information.candidates.results.read",
    "candidates.location.other.read",
  ]);
  // "party" is in a form's name, so the candidate's result is found and the reader may see it.
  // "Ada" is in no form's name, and a hit would disclose the hidden name of the respondent.
  const findResults = async (search: string) => (await reader.get(`/surveys/results?status=all&search=${search}`)).body.result;
  expect([await findResults("Ada"), (await findResults("party")).length]).toEqual([[], 1]);
});
