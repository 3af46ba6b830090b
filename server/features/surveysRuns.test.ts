/*
 * Tests runs of survey evaluations: starting them, filling in the assigned forms, and what becomes
 * of statuses, links and names when records change or are deleted. The tests of this file share
 * one server and its store, so they create their own people and look up the latest records instead
 * of expecting an empty database. Usually evaluate starts a run, linkOf takes a respondent's link
 * from the stored notification, answerForm sends the answer, and getRun reads the run back with
 * its related records. Some states, such as answers in review, are written directly to the store.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { candidate } from "#common/records/candidate.ts";
import { notification } from "#common/records/notification.ts";
import { surveyEvaluationResult, surveyEvaluationResultRespondent } from "#common/records/surveyEvaluation.ts";
import { skill } from "#common/records/skill.ts";
import { surveyResult } from "#common/records/surveyResult.ts";
import { token } from "#common/records/token.ts";
import { startTesting, type ApiResponse, type SignedIn, type Testing } from "../testing.ts";
import { answerUrl, answerForm, evaluate } from "./surveys/testing.ts";

let vorkan: Testing;
// The void operator makes the hook resolve to undefined. Vitest treats a function returned from
// this hook as its cleanup, so the hook should not pass on the assigned value.
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(() => vorkan.close());

const runs = "/surveys/common/evaluations/results";
const relations = "relations=scale,respondents,responsible,evaluatee,evaluatee_candidate";

/** Returns the latest notification about a form to fill in. */
const notificationOf = (userId: string) =>
  JSON.parse(
    vorkan.store.find(notification, "userId = ? AND type = 'surveys:common.notification.assigned' ORDER BY _row DESC", userId)[0]!.data,
  );
/**
 * Reads the store again on each call, so after a second run for the same user it returns the newer
 * link. The user must have been notified before, otherwise the lookup fails on a missing row.
 */
const linkOf = (userId: string) => notificationOf(userId).link;

/**
 * The response holds a table of records by id for each kind of record, and a run lists its
 * respondents as ids. They are resolved here in the order of the run, so tests can take
 * respondents by position, in the order of the users given to evaluate.
 */
async function getRun(by: SignedIn, id: string) {
  const { data } = (await by.get(`${runs}/${id}?${relations}`)).body;
  const run = data.surveyEvaluationResult[id];
  return { data, run, respondents: run.respondents.map((respondent: string) => data.surveyEvaluationResultRespondent[respondent]) };
}

test("the status of a run follows its answers, and its response contains their ratings", async () => {
  const [hr, lead, colleague, subject] = [vorkan.person(["all"]), vorkan.person(), vorkan.person(), vorkan.person()];
  // Two respondents are needed to see the state in between: after one of two answers the run is
  // "started", after the second it is "completed".
  const started = await evaluate(hr, {}, { evaluatee: subject.id, users: [lead.id, colleague.id] });
  expect(Object.keys(started.body.data.surveyEvaluationResult)).toEqual([started.body.result]);
  expect((await getRun(hr, started.body.result)).run.status).toBe("assigned");
  // The form is requested by the visitor and not in the session of the lead, so the link alone has
  // to be enough to open it.
  const form = (await vorkan.visitor.get(answerUrl(linkOf(lead.id)))).body.data;
  // the question contains the name of the evaluated employee, "Olha Koval" with a number by default
  expect([form.fields[0].question, form.scale.type]).toEqual([expect.stringMatching(/^How does Olha Koval \d+ plan\?$/), "rating"]);
  await answerForm(vorkan, linkOf(lead.id), { evaluation: { rating: 0.75 } });
  expect((await getRun(hr, started.body.result)).run.status).toBe("started");
  await answerForm(vorkan, linkOf(colleague.id), { evaluation: { rating: 1 } });
  const { data, run, respondents } = await getRun(hr, started.body.result);
  expect(run.status).toBe("completed");
  expect(respondents.map(({ status }: { status: string }) => status)).toEqual(["completed", "completed"]);
  // Follows the ids from the respondent to the result, to its first answer, and to the rating. The
  // order of the respondents is kept, so the lead's 0.75 comes before the colleague's 1.
  const ratings = respondents.map(
    ({ surveyResult }: { surveyResult: string }) => data.surveysAnswer[data.surveyResult[surveyResult].answers[0]].rating,
  );
  expect(ratings).toEqual([0.75, 1]);
});

test("the results of a run keep the names of deleted skills", async () => {
  const [hr, lead] = [vorkan.person(["all"]), vorkan.person()];
  const { result: id } = (await evaluate(hr, {}, { users: [lead.id] })).body;
  await answerForm(vorkan, linkOf(lead.id), { evaluation: { rating: 1 } });
  // The skill with the highest _row has to be the one that the form asks about, so no other skill
  // may be inserted between evaluate and this line.
  const [deleted] = vorkan.store.find(skill, "true ORDER BY _row DESC LIMIT 1");
  expect((await hr.delete(`/skills/${deleted!.id}`)).status).toBe(200);
  const { data } = await getRun(hr, id);
  // The reference to the skill becomes null, while the name copied into the answer remains.
  // Matching against an array of one entry also requires that the run has exactly one answer.
  expect(Object.values(data.surveysAnswer)).toMatchObject([{ skill: null, skillName: deleted!.name }]);
});

test.each([false, true])(
  "respondents see whom they evaluate, in the notification and in their profile (anonymous: %s)",
  async (isAnonymous) => {
    const [hr, lead, subject] = [vorkan.person(["all"]), vorkan.person(), vorkan.person([], { firstName: "Ada", lastName: "Byron" })];
    // The page must be open before the run starts, because it is expected to receive the event
    // that the start causes.
    const page = await lead.page(lead.id);
    await evaluate(hr, { isAnonymous }, { evaluatee: subject.id, users: [lead.id] });
    expect(await page.received()).toContainEqual({ name: "users:common.update", payload: { data: { id: lead.id } } });
    expect(notificationOf(lead.id).evaluatee).toBe("Ada Byron");
    // The lead was created for this test, so the one open link in the profile must belong to this
    // run.
    const links = Object.values<{ evaluatee?: string }>((await lead.get("/profile?relations=tokens")).body.data.token);
    expect(links.map(({ evaluatee }) => evaluatee)).toEqual(["Ada Byron"]);
  },
);

test("in an anonymous run, only open links identify their respondents", async () => {
  const [hr, ...people] = [vorkan.person(["all"]), vorkan.person(), vorkan.person()];
  const ids = people.map(({ id }) => id);
  const started = await evaluate(hr, { isAnonymous: true }, { users: ids });
  // Searches the serialized body as text, so a user's id is found in whatever field or depth it
  // appears. The id of hr is not among the ids, because hr is not a respondent.
  const idsIn = (body: object) => ids.filter((id) => JSON.stringify(body).includes(id));
  const { data, respondents } = await getRun(hr, started.body.result);
  expect(idsIn(data)).toEqual([]);
  // The form can be read together with its tokens, which would be another way to learn who was
  // asked.
  const form = `/surveys/common/${respondents[0].surveyId}?relations=tokens`;
  expect(idsIn((await hr.get(form)).body)).toEqual([]);
  const profile = (await people[0]!.get("/profile?relations=tokens")).body.data;
  // The respondents themselves must still find their links: the token in the profile is the last
  // part of the URL in the notification.
  expect(linkOf(ids[0]!)).toMatch(new RegExp(`/${profile.token[profile.profile[ids[0]!].tokens[0]].token}$`));

  const links = people.map(({ id }) => linkOf(id));
  for (const link of links) expect((await answerForm(vorkan, link, { evaluation: { rating: 1 } })).status).toBe(200);
  expect(idsIn((await getRun(hr, started.body.result)).data)).toEqual([]);
  // Rows are read directly from the tables, because a response could omit a column that still
  // holds a user's id. The creation time of the first respondent limits the search to rows as
  // recent as this run.
  for (const table of ["surveyResult", "surveyEvaluationResultRespondent", "surveysAnswer", "surveyEvaluationResult"])
    expect(idsIn(vorkan.store.all(`SELECT * FROM ${table} WHERE createdAt >= ?`, respondents[0].createdAt))).toEqual([]);
  // An open link has to be tied to its user, or the profile could not list it. Once both have
  // answered, no such token may remain, as it would tell who took part.
  expect(vorkan.store.find(token, "type = 'surveyAccess' AND surveyId = ?", respondents[0].surveyId)).toEqual([]);
});

test("deleting a run deletes its open links", async () => {
  const [hr, lead] = [vorkan.person(["all"]), vorkan.person()];
  const started = await evaluate(hr, {}, { users: [lead.id] });
  expect((await hr.delete(`${runs}/${started.body.result}`)).status).toBe(200);
  // The notification outlives the run, so its link can still be read here, but it no longer leads
  // to a form.
  expect((await vorkan.visitor.get(answerUrl(linkOf(lead.id)))).status).toBe(404);
});

test("respondents selected for a form are rejected if another form has replaced it", async () => {
  const hr = vorkan.person(["all"]);
  // This run is started to obtain an evaluation that has a form. The stored run then gives the id
  // of the evaluation, from which further runs are started.
  const started = await evaluate(hr);
  const { evaluationId } = vorkan.store.get(surveyEvaluationResult, started.body.result)!;
  const evaluable = { entityId: hr.id, entityType: "evaluatee" };
  const startRun = (surveyId?: string) =>
    hr.post(`/surveys/evaluations/${evaluationId}`, { evaluable, respondents: [{ surveyId, userId: hr.id, ordering: 0 }] });
  // "former" is not the id of the evaluation's current form, so that start is refused. Without an
  // argument the respondent names no form, and the same request succeeds.
  expect([(await startRun("former")).status, (await startRun()).status]).toEqual([422, 200]);
});

/**
 * Each entry has the name of the case, the values that replace the defaults of evaluate, and the
 * property that the error must mention.
 */
const invalidEvaluations: [string, object, string][] = [
  ["no scale", { scale: null }, "scale"],
  ["no respondents", { respondents: [] }, "respondents"],
  ["a respondent without a form", { respondents: [{ name: "Lead" }] }, "respondents"],
];
test.each(invalidEvaluations)("an evaluation is rejected for %s", async (_, values, property) => {
  // Here evaluate rejects instead of returning a response with a status, unlike in the cases
  // below. The quotes around the property make the message match the whole name, and not a longer
  // one that contains it.
  await expect(evaluate(vorkan.person(["all"]), values)).rejects.toThrow(`"${property}"`);
});

/**
 * In these cases evaluate does return the response to the start, so the status can be compared. An
 * empty list of users leaves the required respondent without a person, which gives 422 like an
 * unknown user.
 */
const startCases: [name: string, evaluation: object, people: object, status: number][] = [
  ["with all respondents", {}, {}, 200],
  ["without a required respondent", {}, { users: [] }, 422],
  ["with an unknown respondent", {}, { users: ["nobody"] }, 422],
  ["for an unknown employee", {}, { evaluatee: "nobody" }, 422],
  ["while it is blocked", { status: "disable" }, {}, 422],
];
test.each(startCases)("starting an evaluation %s: %j %j returns %i", async (_, values, people, status) => {
  expect((await evaluate(vorkan.person(["all"]), values, people)).status).toBe(status);
});

// The cases make the missing answer impossible through the form or through the evaluated person.
// They are functions because the ids exist only once the test has created its records.
test.each<[change: string, send: (hr: SignedIn, ids: Record<"form" | "employee" | "candidate", string>) => Promise<ApiResponse>]>([
  ["its form is deleted", (hr, { form }) => hr.delete(`/surveys/common/${form}`)],
  ["its form is blocked", (hr, { form }) => hr.patch(`/surveys/common/${form}`, { status: "disable" })],
  ["the evaluated employee is deleted", (hr, { employee }) => hr.delete(`/users/common/${employee}`)],
  ["the evaluated candidate is deleted", (hr, { candidate: id }) => hr.delete(`/candidates/common/${id}`)],
])("a run does not wait for a missing answer when %s", async (change, send) => {
  const [hr, lead, colleague, subject] = [vorkan.person(["all"]), vorkan.person(), vorkan.person(), vorkan.person()];
  const { result: runId } = (await evaluate(hr, {}, { evaluatee: subject.id, users: [lead.id, colleague.id] })).body;
  const applicant = vorkan.store.insert(candidate, { firstName: "Ada", lastName: "Byron" });
  // The run was started for an employee, so in this case the stored run is pointed to the
  // applicant instead. Both columns change together, so that the run does not have two evaluated
  // people. The condition depends on the name of the case, as does the one for "blocked" below.
  if (change.includes("candidate"))
    vorkan.store.update(surveyEvaluationResult, runId, { evaluateeId: null, evaluatee_candidateId: applicant });
  await answerForm(vorkan, linkOf(lead.id), { evaluation: { rating: 1 } });
  const [answered, missing] = (await getRun(hr, runId)).respondents;
  // Both respondents share one form, so deleting or blocking it also concerns the answer that was
  // already given. The run must still end as "completed".
  expect(answered.surveyId).toBe(missing.surveyId);
  // Compares three views of the same fact: the stored status of the run, the link opened by a
  // visitor, and the links in the colleague's own profile.
  const state = async () => ({
    run: vorkan.store.get(surveyEvaluationResult, runId)!.status,
    link: (await vorkan.visitor.get(answerUrl(linkOf(colleague.id)))).status,
    ownLinks: (await colleague.get("/profile?relations=tokens")).body.data.profile[colleague.id].tokens.length,
  });
  const open = { run: "started", link: 200, ownLinks: 1 };
  expect(await state()).toEqual(open);
  expect((await send(hr, { form: missing.surveyId, employee: subject.id, candidate: applicant })).status).toBe(200);
  // One of two respondents has answered and the other no longer can, so nothing is left to wait
  // for.
  expect(await state()).toEqual({ run: "completed", link: 404, ownLinks: 0 });
  // Of these changes, blocking is the one that can be undone. Enabling the form must reopen the
  // same link and set the run back from "completed" to "started".
  if (!change.includes("blocked")) return;
  await hr.patch(`/surveys/common/${missing.surveyId}`, { status: "enable" });
  expect(await state()).toEqual(open);
});

test("a run is completed when its only answer in review is deleted", async () => {
  const [hr, lead, colleague] = [vorkan.person(["all"]), vorkan.person(), vorkan.person()];
  const { result: runId } = (await evaluate(hr, {}, { users: [lead.id, colleague.id] })).body;
  for (const { id } of [lead, colleague]) await answerForm(vorkan, linkOf(id), { evaluation: { rating: 1 } });
  const [inReview] = (await getRun(hr, runId)).respondents;
  // The review is set up in the store. The result, its respondent and the run must agree on the
  // status, otherwise the deletion would start from a state that contradicts itself.
  vorkan.store.update(surveyResult, inReview.surveyResult, { reviewStatus: "inReview" });
  vorkan.store.update(surveyEvaluationResultRespondent, inReview.id, { status: "inReview" });
  vorkan.store.update(surveyEvaluationResult, runId, { status: "inReview" });
  expect((await hr.delete(`/surveys/results/${inReview.surveyResult}`)).status).toBe(200);
  // The deleted answer was the reason for "inReview". The other respondent is completed, so the
  // status of the run has to be derived from that one.
  expect((await getRun(hr, runId)).run.status).toBe("completed");
});
