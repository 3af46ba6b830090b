import { afterAll, beforeAll, expect, test } from "vitest";
import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { notification } from "#common/records/notification.ts";
import { surveyResult } from "#common/records/surveyResult.ts";
import { surveyEvaluation, surveyEvaluationResult } from "#common/records/surveyEvaluation.ts";
import { startTesting, type SignedIn, type Testing } from "../testing.ts";
import { issueToken } from "../engine/tokens.ts";
import { answer, assign, evaluate, makeForm, openQuestion } from "./surveys/testing.ts";

let vorkan: Testing;
let hr: SignedIn;
let boss: SignedIn;
let employee: SignedIn;
const results = {} as Record<"employee" | "candidate" | "nobody", Id>;
const runs = {} as Record<"employee" | "candidate", Id>;
let form: Id;
let applicant: Id;

beforeAll(async () => {
  vorkan = await startTesting();
  [hr, boss, employee] = [vorkan.person(["all"]), vorkan.person(), vorkan.person()];
  const { store } = vorkan;
  applicant = store.insert(candidate, { firstName: "Ada", lastName: "Byron" });
  form = await makeForm(hr, { fields: [openQuestion], responsible: boss.id });
  const secret = await makeForm(hr, { fields: [openQuestion], responsible: boss.id, isAnonymous: true });
  const answered = async (surveyId: Id, to: Id, kind?: string) => {
    const [link] = await assign(hr, surveyId, [to], kind);
    await answer(vorkan, link!);
    return store.find(surveyResult, "surveyId = ? ORDER BY _row DESC", surveyId)[0]!.id;
  };
  results.employee = await answered(form, employee.id);
  results.candidate = await answered(form, applicant, "candidates");
  results.nobody = await answered(secret, employee.id);
  runs.employee = (await evaluate(hr, {}, { evaluatee: employee.id })).body.result;
  runs.candidate = store.insert(surveyEvaluationResult, {
    name: "Interview",
    evaluatee_candidateId: applicant,
    assignedAt: store.now().toISOString(),
  });
});
afterAll(() => vorkan.close());

const toUsers = ["surveys.results.users.other.read", "surveys.information.users.results.other.read"];
const toCandidates = ["surveys.results.candidates.read", "surveys.information.candidates.results.read", "candidates.location.other.read"];

/** Which results each user can open, and which they find in the list. */
const readers: [string, string[] | (() => SignedIn), { opens: string[]; lists: string[] | 403 }][] = [
  ["no keys", [], { opens: [], lists: 403 }],
  ["the list of employees' results alone", toUsers.slice(0, 1), { opens: [], lists: ["employee", "nobody"] }],
  ["the keys to employees' results", toUsers, { opens: ["employee", "nobody"], lists: ["employee", "nobody"] }],
  ["the keys to candidates' results", toCandidates, { opens: ["candidate", "nobody"], lists: ["candidate", "nobody"] }],
  ["the forms they are responsible for", () => boss, { opens: ["employee", "candidate", "nobody"], lists: 403 }],
  ["what they have answered, as long as it names them", () => employee, { opens: ["employee"], lists: 403 }],
];
test.each(readers)("holders of %s read results of these kinds alone", async (_, who, { opens, lists }) => {
  const person = typeof who === "function" ? who() : vorkan.person(who);
  const open = await Promise.all(
    Object.entries(results).map(async ([kind, id]) => [kind, (await person.get(`/surveys/results/${id}`)).status] as const),
  );
  expect(open.filter(([, status]) => status === 200).map(([kind]) => kind)).toEqual(opens);
  const { status, body } = await person.get("/surveys/results?orderBy=created_at&orderDir=ASC&relations=answers");
  const kinds = Object.keys(results).filter((kind) => body.result?.includes(results[kind as keyof typeof results]));
  expect(status === 200 ? kinds : status).toEqual(lists);
  if (opens.length === 0) expect(body.data?.surveysAnswer ?? {}).toEqual({});
});

type Act = (by: SignedIn) => Promise<{ status: number }>;
const rate: Act = async (by) => {
  const { data } = (await hr.get(`/surveys/results/${results.employee}`)).body;
  return by.patch(`/surveys/results/${results.employee}`, { answers: [{ id: Object.keys(data.surveysAnswer)[0], rating: 1 }] });
};
const review: Act = (by) => by.patch(`/surveys/results/${results.employee}`, { review_status: "new" });
const archive: Act = (by) => by.patch(`/surveys/results/${results.employee}`, { status: "archived" });
const ask =
  (entityType: string): Act =>
  (by) =>
    by.post("/surveys/common/links", {
      surveyId: form,
      respondents: [{ entityType, entityIds: [entityType === "users" ? employee.id : applicant] }],
    });
const readRun =
  (kind: keyof typeof runs): Act =>
  (by) =>
    by.get(`/surveys/common/evaluations/results/${runs[kind]}`);
/** Without respondents, users who may start evaluations are notified. */
const begin: Act = (by) => {
  const { id } = vorkan.store.find(surveyEvaluation, "true")[0]!;
  return by.post(`/surveys/evaluations/${id}`, { evaluable: { entityId: employee.id, entityType: "evaluatee" } });
};

const acts = {
  "rate answers": rate,
  "mark a result as new": review,
  "archive a result": archive,
  "ask employees": ask("users"),
  "ask candidates": ask("candidates"),
  "read an employee's evaluation": readRun("employee"),
  "read a candidate's evaluation": readRun("candidate"),
  "evaluate an employee": begin,
};
const toAskCandidates = ["surveys.candidates.assign", "candidates.information.main.read", "candidates.location.other.read"];
const allowed: [keyof typeof acts, string[], number][] = [
  ["rate answers", toUsers, 403],
  ["rate answers", [...toUsers, "surveys.users.other.assign"], 200],
  ["mark a result as new", toUsers, 200],
  ["mark a result as new", toCandidates, 403],
  ["archive a result", toUsers, 403],
  ["archive a result", [...toUsers, "surveys.module.write"], 200],
  ["ask employees", toAskCandidates, 403],
  ["ask employees", ["surveys.users.other.assign"], 200],
  ["ask candidates", ["surveys.users.other.assign"], 403],
  ["ask candidates", toAskCandidates, 200],
  ["read an employee's evaluation", ["surveys.evaluation.results.candidate.read"], 403],
  ["read an employee's evaluation", ["surveys.evaluation.results.user.read"], 200],
  ["read a candidate's evaluation", ["surveys.evaluation.results.user.read"], 403],
  ["read a candidate's evaluation", ["surveys.evaluation.results.candidate.read", "candidates.location.other.read"], 200],
  ["evaluate an employee", ["surveys.evaluation.read", "surveys.evaluation.candidate.assign"], 403],
  ["evaluate an employee", ["surveys.evaluation.user.assign"], 422],
];
test.each(allowed)("%s with %j: %i", async (act, keys, status) => {
  expect((await acts[act](vorkan.person(keys))).status).toBe(status);
});

test("whoever has answered does not say that the rating is over", async () => {
  const own = `/surveys/results/${results.employee}`;
  expect((await employee.patch(own, { review_status: "completed" })).status).toBe(403);
  expect((await boss.patch(own, { review_status: "completed" })).status).toBe(200);
});

const deletions: [keyof typeof results | "own", string[], number][] = [
  ["employee", toUsers, 403],
  ["employee", [...toUsers, "surveys.results.users.delete"], 200],
  ["candidate", [...toUsers, ...toCandidates, "surveys.results.users.delete"], 403],
  ["candidate", [...toCandidates, "surveys.results.candidates.delete"], 200],
  ["nobody", toUsers, 403],
  ["nobody", [...toUsers, "surveys.results.users.delete"], 200],
  ["own", [...toUsers, "surveys.results.users.delete"], 403],
  ["own", ["surveys.results.self.delete"], 200],
];
test.each(deletions)("a result of kind %s is deleted with %j: %i", async (kind, keys, status) => {
  const by = vorkan.person(keys);
  const whose = { employee: { userId: employee.id }, candidate: { candidateId: applicant }, nobody: {}, own: { userId: by.id } }[kind];
  const id = vorkan.store.insert(surveyResult, { surveyId: form, ...whose });
  expect((await by.delete(`/surveys/results/${id}`)).status).toBe(status);
});

test("strangers see no people, and who only reads forms sees no links", async () => {
  const [link] = await assign(hr, form, [employee.id]);
  const { data } = (await vorkan.visitor.get(`/surveys/external/${link!.split("/").at(-1)}`)).body;
  expect(JSON.stringify(data)).not.toMatch(new RegExp(`${boss.id}|${employee.id}|${hr.id}|vacanc|token`));
  const reader = vorkan.person(["surveys.forms.read"]);
  expect(Object.keys((await reader.get(`/surveys/common/${form}?relations=tokens,fields`)).body.data)).not.toContain("token");
  expect((await vorkan.person().get("/surveys/common")).status).toBe(403);
});

test("a link opens its form alone, also when that is blocked meanwhile", async () => {
  const blocked = await makeForm(hr);
  const [link] = await assign(hr, blocked, [employee.id]);
  await hr.patch(`/surveys/common/${blocked}`, { status: "disable" });
  expect((await answer(vorkan, link!)).status).toBe(200);
  const other = issueToken(vorkan.store, "invitation", null, {}, employee.id);
  expect((await vorkan.visitor.get(`/surveys/external/${other}`)).status).toBe(404);
  const again = await hr.post("/surveys/common/links", {
    surveyId: blocked,
    respondents: [{ entityType: "users", entityIds: [employee.id] }],
  });
  expect(again.status).toBe(422);
});

test("whoever answers for an evaluation sees whom it is about, but not who else is asked", async () => {
  const [lead, colleague] = [vorkan.person(), vorkan.person()];
  await evaluate(hr, {}, { evaluatee: boss.id, users: [lead.id, colleague.id] });
  const { link } = JSON.parse(vorkan.store.find(notification, "userId = ?", lead.id)[0]!.data);
  await answer(vorkan, link, { evaluation: { rating: 1 } });
  const [result] = vorkan.store.find(surveyResult, "userId = ?", lead.id);
  const relations = "answers,candidates,surveys,users,reviewer,assigned_by,scale,evaluation_result_respondents";
  const { data } = (await lead.get(`/surveys/results/${result!.id}?relations=${relations}`)).body;
  expect(Object.values(data.surveyEvaluationResult)).toMatchObject([{ evaluatee: boss.id, scale: expect.any(String) }]);
  expect(JSON.stringify(data)).not.toContain(colleague.id);
});

// a link lets its user answer in the recipient's name
const readPeople = ["users.module.read", "users.location.other.read", "users.information.general.other.read"];
test.each<[string, () => SignedIn, boolean]>([
  ["the holder", () => employee, true],
  ["whoever may ask others", () => vorkan.person([...readPeople, "surveys.evaluation.user.assign"]), true],
  ["a colleague", () => vorkan.person([...readPeople, "surveys.forms.read", "quizzes.users.other.assign"]), false],
])("where a link leads, asked by %s", async (_, viewer, isTold) => {
  await assign(hr, form, [employee.id]);
  const { data } = (await viewer().get(`/users/common/${employee.id}?relations=tokens`)).body;
  const links: { token: unknown; link: unknown }[] = Object.values(data.token);
  expect(links.length).toBeGreaterThan(0);
  for (const { token, link } of links) expect([!!token, !!link]).toEqual([isTold, isTold]);
});
