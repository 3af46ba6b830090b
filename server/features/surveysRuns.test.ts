import { afterAll, beforeAll, expect, test } from "vitest";
import { notification } from "#common/records/notification.ts";
import { surveyEvaluationResult } from "#common/records/surveyEvaluation.ts";
import { surveyResult } from "#common/records/surveyResult.ts";
import { token } from "#common/records/token.ts";
import { startTesting, type SignedIn, type Testing } from "../testing.ts";
import { addressOf, answer, evaluate } from "./surveys/testing.ts";

let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(() => vorkan.close());

const runs = "/surveys/common/evaluations/results";
const relations = "relations=scale,respondents,responsible,evaluatee,evaluatee_candidate";

/** Returns the latest notification about a form to fill in. */
const toldTo = (userId: string) =>
  JSON.parse(
    vorkan.store.find(notification, "userId = ? AND type = 'surveys:common.notification.assigned' ORDER BY _row DESC", userId)[0]!.data,
  );
const linkOf = (userId: string) => toldTo(userId).link;

async function stateOf(by: SignedIn, id: string) {
  const { data } = (await by.get(`${runs}/${id}?${relations}`)).body;
  const run = data.surveyEvaluationResult[id];
  return { data, run, respondents: run.respondents.map((respondent: string) => data.surveyEvaluationResultRespondent[respondent]) };
}

test("a run follows what its respondents answer, and shows their ratings on its scale", async () => {
  const [hr, lead, colleague, subject] = [vorkan.person(["all"]), vorkan.person(), vorkan.person(), vorkan.person()];
  const begun = await evaluate(hr, {}, { evaluatee: subject.id, users: [lead.id, colleague.id] });
  expect(Object.keys(begun.body.data.surveyEvaluationResult)).toEqual([begun.body.result]);
  expect((await stateOf(hr, begun.body.result)).run.status).toBe("assigned");
  const form = (await vorkan.visitor.get(addressOf(linkOf(lead.id)))).body.data;
  expect([form.fields[0].question, form.scale.type]).toEqual([expect.stringMatching(/^How does Olha Koval \d+ plan\?$/), "rating"]);
  await answer(vorkan, linkOf(lead.id), { evaluation: { rating: 0.75 } });
  expect((await stateOf(hr, begun.body.result)).run.status).toBe("started");
  await answer(vorkan, linkOf(colleague.id), { evaluation: { rating: 1 } });
  const { data, run, respondents } = await stateOf(hr, begun.body.result);
  expect([run.status, ...respondents.map(({ status }: { status: string }) => status)]).toEqual(["completed", "completed", "completed"]);
  const ratings = respondents.map(
    ({ surveyResult }: { surveyResult: string }) => data.surveysAnswer[data.surveyResult[surveyResult].answers[0]].rating,
  );
  expect(ratings).toEqual([0.75, 1]);
});

test.each([false, true])(
  "whoever is asked reads whom they evaluate, in the notice and among their forms (anonymous: %s)",
  async (isAnonymous) => {
    const [hr, lead, subject] = [vorkan.person(["all"]), vorkan.person(), vorkan.person([], { firstName: "Ada", lastName: "Byron" })];
    await evaluate(hr, { isAnonymous }, { evaluatee: subject.id, users: [lead.id] });
    expect(toldTo(lead.id).evaluatee).toBe("Ada Byron");
    const links = Object.values<{ evaluatee?: string }>((await lead.get("/profile?relations=tokens")).body.data.token);
    expect(links.map(({ evaluatee }) => evaluatee)).toEqual(["Ada Byron"]);
  },
);

test("in an anonymous run nothing but the open link tells who answers", async () => {
  const [hr, ...asked] = [vorkan.person(["all"]), vorkan.person(), vorkan.person()];
  const ids = asked.map(({ id }) => id);
  const begun = await evaluate(hr, { isAnonymous: true }, { users: ids });
  const tellsOf = (body: object) => ids.filter((id) => JSON.stringify(body).includes(id));
  const { data, respondents } = await stateOf(hr, begun.body.result);
  expect(tellsOf(data)).toEqual([]);
  const form = `/surveys/common/${respondents[0].surveyId}?relations=tokens`;
  expect(tellsOf((await hr.get(form)).body)).toEqual([]);
  const profile = (await asked[0]!.get("/profile?relations=tokens")).body.data;
  expect(profile.token[profile.profile[ids[0]!].tokens[0]].link).toBe(linkOf(ids[0]!));

  const links = asked.map(({ id }) => linkOf(id));
  for (const link of links) expect((await answer(vorkan, link, { evaluation: { rating: 1 } })).status).toBe(200);
  expect(tellsOf((await stateOf(hr, begun.body.result)).data)).toEqual([]);
  for (const table of ["surveyResult", "surveyEvaluationResultRespondent", "surveysAnswer", "surveyEvaluationResult"])
    expect(tellsOf(vorkan.store.all(`SELECT * FROM ${table} WHERE createdAt >= ?`, respondents[0].createdAt))).toEqual([]);
  expect(vorkan.store.find(token, "type = 'surveyAccess' AND surveyId = ?", respondents[0].surveyId)).toEqual([]);
});

test("a run that is deleted takes its open links along", async () => {
  const [hr, lead] = [vorkan.person(["all"]), vorkan.person()];
  const begun = await evaluate(hr, {}, { users: [lead.id] });
  expect((await hr.delete(`${runs}/${begun.body.result}`)).status).toBe(200);
  expect((await vorkan.visitor.get(addressOf(linkOf(lead.id)))).status).toBe(404);
});

test("nobody who was chosen for one form is asked by another that has taken its place", async () => {
  const hr = vorkan.person(["all"]);
  const begun = await evaluate(hr);
  const { evaluationId } = vorkan.store.get(surveyEvaluationResult, begun.body.result)!;
  const evaluable = { entityId: hr.id, entityType: "evaluatee" };
  const begin = (surveyId?: string) =>
    hr.post(`/surveys/evaluations/${evaluationId}`, { evaluable, respondents: [{ surveyId, userId: hr.id, ordering: 0 }] });
  expect([(await begin("former")).status, (await begin()).status]).toEqual([422, 200]);
});

const refusedPlans: [string, object, string][] = [
  ["no scale", { scale: null }, "scale"],
  ["nobody to ask", { respondents: [] }, "respondents"],
  ["a place without a form", { respondents: [{ name: "Lead" }] }, "respondents"],
];
test.each(refusedPlans)("an evaluation is refused for %s", async (_, values, property) => {
  await expect(evaluate(vorkan.person(["all"]), values)).rejects.toThrow(`"${property}"`);
});

const beginnings: [string, object, object, number][] = [
  ["with everybody who is needed", {}, {}, 200],
  ["without somebody who must answer", {}, { users: [] }, 422],
  ["with somebody who does not exist", {}, { users: ["nobody"] }, 422],
  ["on nobody", {}, { evaluatee: "nobody" }, 422],
  ["while it is blocked", { status: "disable" }, {}, 422],
];
test.each(beginnings)("an evaluation begins %s: %j %j gives %i", async (_, values, people, status) => {
  expect((await evaluate(vorkan.person(["all"]), values, people)).status).toBe(status);
});

test.each([
  ["the form of somebody who has not answered", (_: string, form: string) => `/surveys/common/${form}`],
  ["an answer that waits to be rated", (result: string) => `/surveys/results/${result}`],
])("a run is over once %s is deleted", async (_, pathOf) => {
  const [hr, lead, colleague] = [vorkan.person(["all"]), vorkan.person(), vorkan.person()];
  const begun = await evaluate(hr, {}, { users: [lead.id, colleague.id] });
  await answer(vorkan, linkOf(lead.id), { evaluation: { rating: 1 } });
  const [first, second] = (await stateOf(hr, begun.body.result)).respondents;
  const isWaiting = pathOf("", "").startsWith("/surveys/results");
  if (isWaiting) {
    await answer(vorkan, linkOf(colleague.id), { evaluation: { rating: 1 } });
    vorkan.store.update(surveyResult, first.surveyResult, { reviewStatus: "inReview" });
    vorkan.store.run("UPDATE surveyEvaluationResultRespondent SET status = 'inReview' WHERE id = ?", first.id);
    vorkan.store.update(surveyEvaluationResult, begun.body.result, { status: "inReview" });
  } else vorkan.store.run("UPDATE surveyEvaluationResultRespondent SET surveyId = ? WHERE id = ?", first.surveyId, first.id);
  expect((await hr.delete(pathOf(first.surveyResult, second.surveyId))).status).toBe(200);
  expect((await stateOf(hr, begun.body.result)).run.status).toBe("completed");
});
