/*
 * Checks who gets to see the secrets of personal links, and which changes end such links. The
 * setup fills `secrets` with labelled link secrets and `paths` with API pages that could show
 * them. The next two tests search whole response bodies for these secrets, so a secret counts as
 * visible in whatever field it appears. The last test creates a person, form, quiz and links for
 * each case, because its changes would break the shared ones.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { message, messageChat } from "#common/records/message.ts";
import { surveyEvaluationResult, surveyEvaluationResultRespondent } from "#common/records/surveyEvaluation.ts";
import { token } from "#common/records/token.ts";
import { generateToken } from "../engine/sessions.ts";
import { startTesting, type SignedIn, type Testing } from "../testing.ts";
import { getProcess, startProcess, stepOf, stepsOf } from "./processes/testing.ts";
import { assign as assignTest, makeTest, startAttempt } from "./quizzes/testing.ts";
import { answerUrl, assign as assignForm, makeForm } from "./surveys/testing.ts";

// Whoever knows the URL of a link can answer in the recipient's name.

let vorkan: Testing;
let hr: SignedIn;
let employee: SignedIn;
/** The secret part of each link. */
const secrets: Record<string, string> = {};
/** Everything that contains links, as paths of the API. */
const paths: string[] = [];

/**
 * Takes what follows the last slash: a link ending in `/qna-form/abc` gives `abc`.
 */
const tokenOf = (link: string) => link.split("/").at(-1)!;

/** Starts an evaluation of a person by the employee. */
function evaluate(evaluatee: { evaluateeId: Id } | { evaluatee_candidateId: Id }, surveyId: Id): string {
  const { store } = vorkan;
  // The spread sets one of the two evaluatee columns, which decides whether this is the evaluation
  // of a user or of a candidate.
  const evaluationResultsId = store.insert(surveyEvaluationResult, { name: "Year", assignedAt: "2026-01-01", ...evaluatee });
  const respondentId = store.insert(surveyEvaluationResultRespondent, { evaluationResultsId, surveyId, userId: employee.id });
  const secret = generateToken();
  // The token belongs to the employee as respondent, whoever is evaluated. `respondentId` is what
  // leads from the link back to the evaluation.
  store.insert(token, { token: secret, type: "surveyAccess", surveyId, userId: employee.id, respondentId });
  paths.push(`/surveys/common/evaluations/results/${evaluationResultsId}`);
  return secret;
}

/** Adds a chat whose email contains all links. */
function addChat(type: "users" | "candidates", personId: Id): void {
  const { store } = vorkan;
  const chatId = store.insert(messageChat, { name: "Links", type, address: "ada@mail.test", lastLetterAt: "2026-01-01" });
  store.addLinks(messageChat, chatId, type, [personId]);
  // The plain text holds one direct link for each secret collected so far.
  const text = Object.values(secrets).map((secret) => `https://vorkan.test/qna-form/${secret}\n`);
  // Each secret also appears behind a redirect and behind a redirect within a redirect. The inner
  // address is encoded once more at each level, so `/` becomes `%2F` and then `%252F`, while the
  // secret itself stays as it is.
  const redirects = Object.values(secrets).map(
    (secret) => `<a href="//safe.test?to=https%3A%2F%2Fvorkan.test%2Fqna-question%2F${secret}">
      <a href="//safe.test?to=https%3A%2F%2Fsafe.test%3Fto%3Dhttps%253A%252F%252Fvorkan.test%252Fqna-form%252F${secret}">`,
  );
  // Encoded like this, the secrets can't be found by a text search, so the test has to decode the
  // field first.
  const messageRaw = Buffer.from(redirects.join()).toString("base64url");
  store.insert(message, { chatId, message: text.join(), messageRaw, messageType: "sent", from: "hr@vorkan.test", to: "ada@mail.test" });
  paths.push(`/messages/chats/${chatId}`);
}

beforeAll(async () => {
  vorkan = await startTesting();
  employee = vorkan.person();
  hr = vorkan.person(["all"]);
  const candidateId = vorkan.store.insert(candidate, { firstName: "Ada", lastName: "Byron" });
  const [form, quiz] = [await makeForm(hr), await makeTest(hr)];
  secrets["employee's form"] = tokenOf((await assignForm(hr, form, [employee.id]))[0]!);
  secrets["candidate's form"] = tokenOf((await assignForm(hr, form, [candidateId], "candidates"))[0]!);
  secrets["employee's test"] = tokenOf((await assignTest(hr, quiz, [employee.id]))[0]!);
  secrets["candidate's test"] = tokenOf((await assignTest(hr, quiz, [candidateId], "candidates"))[0]!);
  // The evaluated employee is hr, so that the respondent and the evaluated person differ.
  secrets["evaluation of an employee"] = evaluate({ evaluateeId: hr.id }, form);
  secrets["evaluation of a candidate"] = evaluate({ evaluatee_candidateId: candidateId }, form);
  // The chats copy the secrets that exist at this moment, so they have to follow the links above.
  // The process form gets its secret later and is in neither chat.
  addChat("users", employee.id);
  addChat("candidates", candidateId);
  const process = await startProcess(hr, employee.id, [stepOf([hr.id], { type: "form", surveyIds: [form] })]);
  secrets["form of a process"] = tokenOf(stepsOf(await getProcess(hr, process.id))[0].forms[0].link);
  // Gives four paths: the list of links and the relation `tokens`, for the form and for the quiz.
  paths.push(
    ...[`/surveys/common/${form}`, `/quizzes/${quiz}`].flatMap((path) => [`${path}/links`, `${path}?relations=tokens`]),
    ...["/surveys/common", "/quizzes", `/users/common/${employee.id}`, `/candidates/common/${candidateId}`].map(
      (path) => `${path}?relations=tokens`,
    ),
    `/processes/assign/${process.id}?relations=assign_treads`,
  );
});
afterAll(() => vorkan.close());

/** Permissions to open all pages that show links. */
const readPermissions = [
  "surveys.forms.read",
  "surveys.evaluation.results.user.read",
  "surveys.evaluation.results.candidate.read",
  "quizzes.tests.read",
  "users.module.read",
  "users.location.other.read",
  "users.information.general.other.read",
  "candidates.information.main.read",
  "candidates.information.customFields.read",
  "candidates.location.other.read",
  "messages.module.users.read",
  "messages.module.candidates.read",
  "processes.active.read",
];

// Each row adds one permission to `readPermissions`. The first is already among them, so that row
// shows that reading alone reveals no link. The process form is expected in two rows, since either
// permission is enough to see it.
test.each([
  ["surveys.forms.read", []],
  ["surveys.users.other.assign", ["employee's form", "form of a process"]],
  ["surveys.candidates.assign", ["candidate's form"]],
  ["surveys.evaluation.user.assign", ["evaluation of an employee"]],
  ["surveys.evaluation.candidate.assign", ["evaluation of a candidate"]],
  ["quizzes.users.other.assign", ["employee's test"]],
  ["quizzes.candidates.assign", ["candidate's test"]],
  ["processes.users.other.assign", ["form of a process"]],
])("with the permission %s, users see only the links that they could create: %j", async (permission, expected) => {
  // A new person is the recipient of none of these links, so whatever becomes visible is due to
  // permissions.
  const reader = vorkan.person([...readPermissions, permission]);
  const responses = await Promise.all(paths.map((path) => reader.get(path)));
  // A page may be refused with 403, but another status, such as 404 or 500, would let the search
  // below succeed without having looked at the page.
  expect(responses.map(({ status }) => status).filter((status) => status !== 200 && status !== 403)).toEqual([]);
  // Responses that have no messages contribute an empty list.
  const emails = responses.flatMap(({ body }) => Object.values<{ messageRaw: string }>(body.data?.message ?? {}));
  const html = emails.map(({ messageRaw }) => Buffer.from(messageRaw, "base64url").toString());
  const text = JSON.stringify([responses.map(({ body }) => body), html]);
  // Compares by label instead of secret, so that a failure names the links that leaked or are
  // missing.
  const visible = Object.keys(secrets).filter((name) => text.includes(secrets[name]!));
  expect(visible.toSorted()).toEqual(expected.toSorted());
});

test("recipients see their own links", async () => {
  const text = JSON.stringify((await employee.get("/profile?relations=tokens")).body);
  const visible = Object.keys(secrets).filter((name) => text.includes(secrets[name]!));
  // The employee also answers the evaluation of a candidate. Its label starts with "evaluation",
  // so it stays in the expected list. Both lists follow the key order of `secrets` and need no
  // sorting.
  expect(visible).toEqual(Object.keys(secrets).filter((name) => !name.startsWith("candidate's")));
});

type Endings = { person: Id; form: Id; quiz: Id };
/**
 * Statuses expected after a change. A form that can no longer be opened is written as 404 in the
 * rows, while a quiz answer is refused with 400.
 */
const [isOpen, hasEnded] = [200, 400];
// former employees and candidates can still answer forms, such as an exit interview
test.each<[name: string, section: "users" | "candidates", change: (ids: Endings) => Promise<unknown>, form: number, quiz: number]>([
  ["nothing changes", "users", async () => {}, isOpen, isOpen],
  [
    "the employee is dismissed",
    "users",
    ({ person }) => hr.patch(`/users/common/${person}`, { status: "archived", dismissalDate: "2020-01-31" }),
    isOpen,
    hasEnded,
  ],
  ["the employee is blocked", "users", ({ person }) => hr.patch(`/users/common/${person}`, { status: "blocked" }), 404, hasEnded],
  ["the employee is deleted", "users", ({ person }) => hr.delete(`/users/common/${person}`), 404, hasEnded],
  [
    "the candidate is archived",
    "candidates",
    ({ person }) => hr.patch(`/candidates/common/${person}`, { status: "archived" }),
    isOpen,
    hasEnded,
  ],
  ["the candidate is deleted", "candidates", ({ person }) => hr.delete(`/candidates/common/${person}`), 404, hasEnded],
  [
    "the form and the test are blocked",
    "users",
    async ({ form, quiz }) => [
      await hr.patch(`/surveys/common/${form}`, { status: "disable" }),
      await hr.patch(`/quizzes/${quiz}`, { status: "block" }),
    ],
    404,
    hasEnded,
  ],
  [
    "the links are withdrawn",
    "users",
    async ({ person }) => {
      // Forms and quizzes withdraw links at different addresses, and `quizId` tells which one a
      // token needs.
      for (const { id, quizId } of vorkan.store.find(token, "userId = ?", person))
        await hr.delete(quizId ? `/quizzes/links/${id}` : `/surveys/common/links/${id}`);
    },
    404,
    hasEnded,
  ],
])("when %s, personal links of %s end, also for a test that was begun", async (_, section, change, formStatus, quizStatus) => {
  // Each row gets its own person, so that deleting or blocking one doesn't affect other rows.
  const person = section === "users" ? vorkan.person().id : vorkan.store.insert(candidate, { firstName: "Ada", lastName: "Byron" });
  const [form, quiz] = [await makeForm(hr), await makeTest(hr)];
  const [formLink] = await assignForm(hr, form, [person], section);
  const [quizLink] = await assignTest(hr, quiz, [person], section);
  // The attempt has to begin before the change, because the test is about whether a running
  // attempt can still be answered.
  const attempt = await startAttempt(vorkan, quizLink!);
  await change({ person, form, quiz });
  const finish = true;
  // The form is only opened, while the quiz gets a final answer. After a dismissal, this gives 200
  // and 400: the form still opens, but the attempt can't be finished.
  const statuses = [(await vorkan.visitor.get(answerUrl(formLink!))).status, (await attempt.answer(0, "Rye", finish)).status];
  expect(statuses).toEqual([formStatus, quizStatus]);
});
