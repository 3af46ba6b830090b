/*
 * Checks which permissions let a person read, rate, archive, delete, assign and evaluate, mostly
 * by the HTTP status of the response. The setup creates three results by answering real links, and
 * two evaluation runs; the tables then pair lists of permissions with expected statuses. Besides
 * permissions, a person's relation to a result counts: being its respondent or being responsible
 * for its form. The tests share these records and some change them, so the order of the tests
 * matters.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { notification } from "#common/records/notification.ts";
import { surveyResult } from "#common/records/surveyResult.ts";
import { surveyEvaluation, surveyEvaluationResult, surveyEvaluationResultRespondent } from "#common/records/surveyEvaluation.ts";
import { startTesting, type SignedIn, type Testing } from "../testing.ts";
import { issueToken } from "../engine/tokens.ts";
import { answerForm, assign, evaluate, makeForm, openQuestion } from "./surveys/testing.ts";

let vorkan: Testing;
let hr: SignedIn;
let boss: SignedIn;
let employee: SignedIn;
/**
 * Filled in by `beforeAll` in the order employee, candidate, anonymous. Expected lists of kinds
 * have to follow this order, because the tests derive theirs from `Object.entries` and
 * `Object.keys`.
 */
const results = {} as Record<"employee" | "candidate" | "anonymous", Id>;
const runs = {} as Record<"employee" | "candidate", Id>;
let form: Id;
let applicant: Id;

beforeAll(async () => {
  vorkan = await startTesting();
  [hr, boss, employee] = [vorkan.person(["all"]), vorkan.person(), vorkan.person()];
  const { store } = vorkan;
  applicant = store.insert(candidate, { firstName: "Ada", lastName: "Byron" });
  form = await makeForm(hr, { fields: [openQuestion], responsible: boss.id });
  const anonymousForm = await makeForm(hr, { fields: [openQuestion], responsible: boss.id, isAnonymous: true });
  // Assigns the form, answers it by the link and returns the id of the newest result. The employee
  // and the candidate answer the same form, so the calls must be awaited in turn: otherwise the
  // newest row could belong to the other respondent. Without `kind`, `assign` uses its default,
  // "users".
  const addResult = async (surveyId: Id, respondentId: Id, kind?: string) => {
    const [link] = await assign(hr, surveyId, [respondentId], kind);
    await answerForm(vorkan, link!);
    return store.find(surveyResult, "surveyId = ? ORDER BY _row DESC", surveyId)[0]!.id;
  };
  results.employee = await addResult(form, employee.id);
  results.candidate = await addResult(form, applicant, "candidates");
  results.anonymous = await addResult(anonymousForm, employee.id);
  runs.employee = (await evaluate(hr, {}, { evaluatee: employee.id })).body.result;
  // Inserted directly, because `evaluate` sends the entity type "evaluatee", which stands for
  // employees.
  runs.candidate = store.insert(surveyEvaluationResult, {
    name: "Interview",
    evaluatee_candidateId: applicant,
    assignedAt: store.now().toISOString(),
  });
});
afterAll(() => vorkan.close());

/**
 * The first permission alone gives the list; opening a single result takes the second as well.
 */
const employeeResults = ["surveys.results.users.other.read", "surveys.information.users.results.other.read"];
const candidateResults = [
  "surveys.results.candidates.read",
  "surveys.information.candidates.results.read",
  "candidates.location.other.read",
];

/** Which results each user can open, and which they find in the list. */
const readers: [string, string[] | (() => SignedIn), { readable: string[]; listed: string[] | 403 }][] = [
  ["no permissions", [], { readable: [], listed: 403 }],
  ["permission for the list of employees' results", employeeResults.slice(0, 1), { readable: [], listed: ["employee", "anonymous"] }],
  ["permissions for employees' results", employeeResults, { readable: ["employee", "anonymous"], listed: ["employee", "anonymous"] }],
  ["permissions for candidates' results", candidateResults, { readable: ["candidate", "anonymous"], listed: ["candidate", "anonymous"] }],
  ["responsibility for the forms", () => boss, { readable: ["employee", "candidate", "anonymous"], listed: 403 }],
  ["own answers that are not anonymous", () => employee, { readable: ["employee"], listed: 403 }],
];
test.each(readers)("with %s, users can read only the expected results", async (_, reader, { readable, listed }) => {
  // `boss` and `employee` are assigned in `beforeAll`, after vitest has read the table. The table
  // therefore holds functions, which are called only here.
  const person = typeof reader === "function" ? reader() : vorkan.person(reader);
  const statuses = await Promise.all(
    Object.entries(results).map(async ([kind, id]) => [kind, (await person.get(`/surveys/results/${id}`)).status] as const),
  );
  expect(statuses.filter(([, status]) => status === 200).map(([kind]) => kind)).toEqual(readable);
  const { status, body } = await person.get("/surveys/results?orderBy=created_at&orderDir=ASC&relations=answers");
  // Looks only for the three known results, so that others in the store do not matter. A refused
  // request has no `result`, hence the `?.`.
  const kinds = Object.keys(results).filter((kind) => body.result?.includes(results[kind as keyof typeof results]));
  expect(status === 200 ? kinds : status).toEqual(listed);
  // The request asks for the related answers. Whoever cannot open any result must not get them
  // through the list either.
  if (readable.length === 0) expect(body.data?.surveysAnswer ?? {}).toEqual({});
});

type Action = (by: SignedIn) => Promise<{ status: number }>;
const rate: Action = async (by) => {
  // HR looks up the id of the answer, so that a 403 can come only from the rating itself and not
  // from reading the result.
  const { data } = (await hr.get(`/surveys/results/${results.employee}`)).body;
  return by.patch(`/surveys/results/${results.employee}`, { answers: [{ id: Object.keys(data.surveysAnswer)[0], rating: 1 }] });
};
const review: Action = (by) => by.patch(`/surveys/results/${results.employee}`, { review_status: "new" });
const archive: Action = (by) => by.patch(`/surveys/results/${results.employee}`, { status: "archived" });
/**
 * Returns an action that reads the ids when it is called. They are not known yet when `actions` is
 * built.
 */
const assignTo =
  (entityType: string): Action =>
  (by) =>
    by.post("/surveys/common/links", {
      surveyId: form,
      respondents: [{ entityType, entityIds: [entityType === "users" ? employee.id : applicant] }],
    });
const readRun =
  (kind: keyof typeof runs): Action =>
  (by) =>
    by.get(`/surveys/common/evaluations/results/${runs[kind]}`);
/** Names no respondents, so that permitted users get a validation error. */
const startEvaluation: Action = (by) => {
  // The condition "true" selects all evaluations; the first is the one that `evaluate` created in
  // the setup.
  const { id } = vorkan.store.find(surveyEvaluation, "true")[0]!;
  return by.post(`/surveys/evaluations/${id}`, { evaluable: { entityId: employee.id, entityType: "evaluatee" } });
};

const actions = {
  "rate answers": rate,
  "mark a result as new": review,
  "archive a result": archive,
  "assign a form to employees": assignTo("users"),
  "assign a form to candidates": assignTo("candidates"),
  "read an employee's evaluation": readRun("employee"),
  "read a candidate's evaluation": readRun("candidate"),
  "evaluate an employee": startEvaluation,
};
const candidateAssignment = ["surveys.candidates.assign", "candidates.information.main.read", "candidates.location.other.read"];
/**
 * Each action has a refused case and a permitted one. For the evaluation of an employee the
 * permitted status is 422: the request got past the permission check and failed on its missing
 * respondents.
 */
const actionCases: [keyof typeof actions, string[], number][] = [
  ["rate answers", employeeResults, 403],
  ["rate answers", [...employeeResults, "surveys.users.other.assign"], 200],
  ["mark a result as new", employeeResults, 200],
  ["mark a result as new", candidateResults, 403],
  ["archive a result", employeeResults, 403],
  ["archive a result", [...employeeResults, "surveys.module.write"], 200],
  ["assign a form to employees", candidateAssignment, 403],
  ["assign a form to employees", ["surveys.users.other.assign"], 200],
  ["assign a form to candidates", ["surveys.users.other.assign"], 403],
  ["assign a form to candidates", candidateAssignment, 200],
  ["read an employee's evaluation", ["surveys.evaluation.results.candidate.read"], 403],
  ["read an employee's evaluation", ["surveys.evaluation.results.user.read"], 200],
  ["read a candidate's evaluation", ["surveys.evaluation.results.user.read"], 403],
  ["read a candidate's evaluation", ["surveys.evaluation.results.candidate.read", "candidates.location.other.read"], 200],
  ["evaluate an employee", ["surveys.evaluation.read", "surveys.evaluation.candidate.assign"], 403],
  ["evaluate an employee", ["surveys.evaluation.user.assign"], 422],
];
test.each(actionCases)("%s with %j: %i", async (action, keys, status) => {
  expect((await actions[action](vorkan.person(keys))).status).toBe(status);
});

test.each([
  ["surveys.evaluation.results.user.read", 403],
  ["surveys.evaluation.results.candidate.read", 200],
])("reading an employee's answers about a candidate with the permission %s returns %i", async (permission, status) => {
  const surveyResultId = vorkan.store.insert(surveyResult, { surveyId: form, userId: employee.id });
  // This row makes the result part of the candidate's run. The required permission then follows
  // the person evaluated, not the employee who answered: reading employees' evaluations gives 403.
  vorkan.store.insert(surveyEvaluationResultRespondent, { evaluationResultsId: runs.candidate, surveyId: form, surveyResultId });
  const reader = vorkan.person([permission, "candidates.location.other.read"]);
  expect((await reader.get(`/surveys/results/${surveyResultId}`)).status).toBe(status);
});

test("respondents cannot complete the rating of their own answers", async () => {
  const own = `/surveys/results/${results.employee}`;
  // The refused request goes first, while the result is not yet completed by the second.
  expect((await employee.patch(own, { review_status: "completed" })).status).toBe(403);
  expect((await boss.patch(own, { review_status: "completed" })).status).toBe(200);
});

/**
 * The permission to delete employees' results covers anonymous ones, but neither candidates'
 * results nor one's own. Own results need the "self" permission, which suffices without any
 * permission to read.
 */
const deletions: [respondent: keyof typeof results | "own", keys: string[], status: number][] = [
  ["employee", employeeResults, 403],
  ["employee", [...employeeResults, "surveys.results.users.delete"], 200],
  ["candidate", [...employeeResults, ...candidateResults, "surveys.results.users.delete"], 403],
  ["candidate", [...candidateResults, "surveys.results.candidates.delete"], 200],
  ["anonymous", employeeResults, 403],
  ["anonymous", [...employeeResults, "surveys.results.users.delete"], 200],
  ["own", [...employeeResults, "surveys.results.users.delete"], 403],
  ["own", ["surveys.results.self.delete"], 200],
];
test.each(deletions)("deleting a result (%s) with the permissions %j returns %i", async (respondent, keys, status) => {
  const by = vorkan.person(keys);
  const respondentIds = { employee: { userId: employee.id }, candidate: { candidateId: applicant }, anonymous: {}, own: { userId: by.id } };
  // Each case deletes a result of its own, so the shared ones stay. An anonymous result is one
  // with neither `userId` nor `candidateId`.
  const id = vorkan.store.insert(surveyResult, { surveyId: form, ...respondentIds[respondent] });
  expect((await by.delete(`/surveys/results/${id}`)).status).toBe(status);
});

test("visitors who open a link see no people", async () => {
  const [link] = await assign(hr, form, [employee.id]);
  const { data } = (await vorkan.visitor.get(`/surveys/external/${link!.split("/").at(-1)}`)).body;
  // Searching the whole JSON finds an id at any depth: of the responsible person, the respondent
  // or the author of the link.
  expect(JSON.stringify(data)).not.toMatch(new RegExp(`${boss.id}|${employee.id}|${hr.id}|vacanc|token`));
});

test("forms are visible only with permission, which does not include their links", async () => {
  // Gives the form a link. Without one, the missing "token" below would prove nothing.
  await assign(hr, form, [employee.id]);
  const reader = vorkan.person(["surveys.forms.read"]);
  expect(Object.keys((await reader.get(`/surveys/common/${form}?relations=tokens,fields`)).body.data)).not.toContain("token");
  expect((await vorkan.person().get("/surveys/common")).status).toBe(403);
});

test("a blocked form cannot be assigned", async () => {
  const blocked = await makeForm(hr);
  await hr.patch(`/surveys/common/${blocked}`, { status: "disable" });
  const respondents = [{ entityType: "users", entityIds: [employee.id] }];
  // HR has all permissions, so the refusal comes from the status of the form: 422, not 403.
  expect((await hr.post("/surveys/common/links", { surveyId: blocked, respondents })).status).toBe(422);
});

test("the token of an invitation opens no form", async () => {
  const invitation = issueToken(vorkan.store, "invitation", null, {}, employee.id);
  expect((await vorkan.visitor.get(`/surveys/external/${invitation}`)).status).toBe(404);
});

test("respondents of an evaluation see its subject, but not the other respondents", async () => {
  const [lead, colleague] = [vorkan.person(), vorkan.person()];
  await evaluate(hr, {}, { evaluatee: boss.id, users: [lead.id, colleague.id] });
  // The link is taken from the notification. This person is new, so the first notification found
  // is the one about the evaluation.
  const { link } = JSON.parse(vorkan.store.find(notification, "userId = ?", lead.id)[0]!.data);
  // The default answers of `answerForm` have none for questions of the type "evaluation".
  await answerForm(vorkan, link, { evaluation: { rating: 1 } });
  const [result] = vorkan.store.find(surveyResult, "userId = ?", lead.id);
  // Requests the respondents of the run too, the relation most likely to bring in the colleague.
  const relations = "answers,candidates,surveys,users,reviewer,assigned_by,scale,evaluation_result_respondents";
  const { data } = (await lead.get(`/surveys/results/${result!.id}?relations=${relations}`)).body;
  expect(Object.values(data.surveyEvaluationResult)).toMatchObject([{ evaluatee: boss.id, scale: expect.any(String) }]);
  expect(JSON.stringify(data)).not.toContain(colleague.id);
});
