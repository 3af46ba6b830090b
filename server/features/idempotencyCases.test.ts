/*
 * Tests what happens when a request is repeated with the same idempotency key. Each entry of a
 * table prepares the records it needs and returns a request, which one parameterized test sends
 * twice, comparing the responses and the number of stored rows. A separate test covers a record
 * that changes between the two requests. All cases share one service and one signed-in person, so
 * rows accumulate and only counts from within the same case can be compared.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { candidate } from "#common/records/candidate.ts";
import { position } from "#common/records/position.ts";
import { post } from "#common/records/post.ts";
import { role } from "#common/records/role.ts";
import { step } from "#common/records/step.ts";
import { surveyEvaluationRespondent } from "#common/records/surveyEvaluation.ts";
import { startTesting, type SignedIn, type Testing } from "../testing.ts";
import { weeklyForm } from "./events/testing.ts";
import { makeTemplate, stepOf } from "./processes/testing.ts";
import { makeTest } from "./quizzes/testing.ts";
import { answerUrl, assign, evaluate, makeForm } from "./surveys/testing.ts";

let vorkan: Testing;
let hr: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting();
  hr = vorkan.person(["all"]);
});
afterAll(() => vorkan.close());

type Request = [path: string, body: object, method?: "PATCH"];
/** Returns the request that connects an account after the user's consent. */
async function consentRequest(path: string, authPath: string): Promise<Request> {
  // The consent value exists only in the query of the returned address, so it is extracted from
  // there instead of being made up.
  const { searchParams } = new URL((await hr.get(authPath)).body.data);
  return [path, { consent: searchParams.get("consent"), email: "jobs@vorkan.test" }];
}
/**
 * A function, like the entries below, because `hr` is assigned in `beforeAll`, after the table has
 * been built.
 */
const respondents = () => [{ entityType: "users", entityIds: [hr.id] }];
const requests: Record<string, () => Request | Promise<Request>> = {
  "a mailbox": () => consentRequest("/messages/accounts", "/messages/google/auth-url"),
  "a calendar": () => consentRequest("/events/accounts", "/events/google/auth-url"),
  "a meeting": () => ["/events", weeklyForm(vorkan, [hr.id])],
  "an evaluation": async () => {
    await evaluate(hr);
    // The condition matches every row, so this takes the first respondent in the table. It relies
    // on no other case calling `evaluate`.
    const { evaluationId, surveyId } = vorkan.store.find(surveyEvaluationRespondent, "true")[0]!;
    const body = { evaluable: { entityId: hr.id, entityType: "evaluatee" }, respondents: [{ surveyId, userId: hr.id, ordering: 0 }] };
    return [`/surveys/evaluations/${evaluationId}`, body];
  },
  "links to a form": async () => ["/surveys/common/links", { surveyId: await makeForm(hr), respondents: respondents() }],
  "links to a test": async () => ["/quizzes/links", { quizId: await makeTest(hr), respondents: respondents() }],
  "a reaction": () => [
    "/reactions",
    { text: "🎉", entityType: "posts", entityId: vorkan.store.insert(post, { text: "Boat day", userId: hr.id }) },
  ],
  "an invitation": () => [
    "/users/common/invite",
    { email: "nina@vorkan.test", role_id: vorkan.store.insert(role, { name: "Clerk", permissions: [] }), hireDate: "2026-02-01" },
  ],
  "a process": async () => ["/processes/assign", { userId: vorkan.person().id, processId: await makeTemplate(hr, [stepOf([hr.id])]) }],
  "a candidate's vacancy": async () => {
    const stepId = vorkan.store.insert(step, { name: "New", type: "process" });
    const { result: vacancyId } = (await hr.post("/vacancies/common", { name: "Baker", steps: [{ stepId }] })).body;
    const candidateId = vorkan.store.insert(candidate, { firstName: "Olha", lastName: "Moroz" });
    return ["/candidates/vacancies", { candidateId, vacancyId, steps: [{ stepId }] }];
  },
  "a vacancy on a candidate's form": async () => {
    // Calls the other case only for its vacancy and step. Its request is not sent, and the new
    // candidate below takes the place of the one it prepared.
    const [path, { vacancyId, steps }] = (await requests["a candidate's vacancy"]!()) as [string, { vacancyId: string; steps: object[] }];
    const candidateId = vorkan.store.insert(candidate, { firstName: "Nina", lastName: "Moroz" });
    // Turns "/candidates/vacancies" into "/candidates/common/" followed by the candidate's id.
    return [path.replace("vacancies", `common/${candidateId}`), { vacancies: [{ vacancyId, steps }] }, "PATCH"];
  },
  "a change of all further meetings": async () => {
    const { result } = (await hr.post("/events", weeklyForm(vorkan, [hr.id]))).body;
    const further = { updateRecurrence: "thisAndFollowing", childrenStartDate: "2026-10-11 22:30" };
    return [`/events/${result}`, weeklyForm(vorkan, [hr.id], { title: "Later", ...further }), "PATCH"];
  },
  "a visitor's answer": async () => [
    answerUrl((await assign(hr, await makeForm(hr, { fields: [{ fieldType: "text", question: "Why?" }] }), [hr.id]))[0]!),
    { answers: [] },
  ],
};

/**
 * Counts each kind separately, so that a row added in one table cannot offset a row deleted from
 * another. Changed values do not show up here.
 */
const countRows = () => [...vorkan.store.kinds.values()].map(({ record: { kind } }) => vorkan.store.all(`SELECT id FROM "${kind}"`).length);

it.each(Object.entries(requests))("the request for %s has no further effect when it is repeated after a restart", async (_, request) => {
  const [path, body, method = "POST"] = await request();
  // The path differs between the cases, so it can serve as their key.
  const headers = { "idempotency-key": path };
  const first = await hr.send(method, path, body, headers);
  expect(first.status).toBe(200);
  // Counted after the first request, so the rows it created belong to the baseline and only those
  // of the repetition would make a difference.
  const rows = countRows();
  // A restart clears the cached responses. They are stored by URL, so another URL has the same effect.
  const repeated = await hr.send(method, `${path}?again`, body, headers);
  // Comparing the bodies also reveals a repetition that returns another id while the counts stay
  // the same.
  expect([repeated.status, repeated.body, countRows()]).toEqual([200, first.body, rows]);
});

it("applies a repeated change again if others have changed the record since", async () => {
  const { result } = (await hr.post("/positions", { name: "Baker" })).body;
  const rename = (name: string, key?: string) => hr.patch(`/positions/${result}`, { name }, key ? { "idempotency-key": key } : {});
  // The second rename has no key and stands for somebody else's change. If the third were taken
  // for a mere repetition of the first, the name would remain "Baker".
  for (const [name, key] of [["Cook", "first"], ["Baker"], ["Cook", "first"]] as const) {
    vorkan.moveClock(1); // a change is recognized by its time in milliseconds
    await rename(name, key);
  }
  expect(vorkan.store.get(position, result)!.name).toBe("Cook");
});
