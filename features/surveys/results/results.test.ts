/*
 * Checks the rules around survey results: who may delete or rate them, which commands they offer,
 * how a name gets into the questions, and how evaluation runs are sorted. Most tests are tables of
 * small objects with the few fields that matter, cast to the full type. The rules for deleting and
 * rating receive the user from `viewer`, while the commands get their permissions through
 * `commandNames`.
 */
import { expect, test, vi } from "vitest";
import type { Permission } from "#common/permissions/index.ts";
import { commandNames } from "#kit/testing/commandNames.tsx";
import type { PersonRun } from "../people/lists.ts";
import { runsInOrder } from "../people/lists.ts";
import type { SurveyResultEntry } from "../store.ts";
import { canDeleteResult } from "../permissions.ts";
import { answersOf, canRate } from "./rules.ts";
import { useResultCommands } from "./useResultCommands.tsx";

vi.stubGlobal("location", new URL("https://vorkan.test"));
// Vitest moves this call above the imports, so the commands already get the replaced hook when
// their module loads.
vi.mock("@mui/material/useMediaQuery", () => ({ default: () => false }));

/** Creates a user with these permissions. */
const viewer = (...keys: string[]) => ({
  id: "me",
  // Accepts a single key or an object with `required`, of which one key is enough: a user with "b"
  // passes a query for "a" and "b".
  can(query: unknown) {
    const required = typeof query === "string" ? [query] : (query as { required: string[] }).required;
    return required.some((key) => keys.includes(key));
  },
});
const [self, users, candidates] = ["surveys.results.self.delete", "surveys.results.users.delete", "surveys.results.candidates.delete"];

test.each([
  ["the user's own", [self], { userId: "me" }],
  ["a colleague's", [users], { userId: "other" }],
  ["a candidate's", [candidates], { candidateId: "c" }],
  ["an anonymous", [users, candidates], {}],
])("%s result can only be deleted with any of %j", (_, keys, respondent) => {
  // The nulls come first, so each case overrides only the id of its respondent and the anonymous
  // one keeps both.
  const result = { userId: null, candidateId: null, ...respondent };
  // Tries each key alone and collects those that allow deletion. The result has to equal the
  // expected list, so a key that allows too much fails the test just like one that allows too
  // little.
  expect([self, users, candidates].filter((key) => canDeleteResult(result, viewer(key)))).toEqual(keys);
});

/**
 * Includes a write permission on purpose: the case below expects no commands for a colleague's
 * result even so.
 */
const listOnly: Permission[] = ["surveys.results.users.other.read", "surveys.module.write"];
test.each<[string, object, Permission[], string]>([
  ["a colleague's answers", { userId: "other" }, ["all"], "markAsCompleted archive"],
  ["a colleague's answers, which may not be read", { userId: "other" }, listOnly, ""],
  ["the user's own answers", {}, ["all"], "archive"],
  ["the user's own answers to a form that they review", { survey: { responsibleId: "viewer" } }, ["all"], "markAsCompleted archive"],
])("commands for %s", (_, values, permissions, commands) => {
  // `values` come last, so that a case can replace the `userId`. Cases without one describe the
  // user's own result.
  const result = { id: "r", status: "active", reviewStatus: "new", userId: "viewer", ...values } as SurveyResultEntry;
  expect(commandNames(() => useResultCommands("list")(result), permissions)).toBe(commands);
});

/**
 * One answer with `verify` is enough for a result to be rated. The responsible person is "boss"
 * and not the "me" of `viewer`, so that rating depends on what a case adds.
 */
const answered = { answers: [{ verify: false }, { verify: true }], survey: { responsibleId: "boss" } };
/**
 * `values` override only the evaluation's fields; the survey stays with "boss".
 */
const ofRun = (values: object) => ({
  ...answered,
  evaluationResultRespondents: [{ evaluationResults: { responsibleId: "boss", ...values } }],
});

test.each([
  ["other users cannot rate", answered, [], false],
  ["users who may assign surveys can rate", answered, ["surveys.candidates.assign"], true],
  ["the responsible person needs no permission", { ...answered, survey: { responsibleId: "me" } }, [], true],
  ["answers that need no review cannot be rated", { ...answered, answers: [{ verify: false }] }, ["surveys.candidates.assign"], false],
  ["the person responsible for the evaluation can rate", ofRun({ responsibleId: "me" }), [], true],
  [
    "reviewers of employees can rate answers about employees",
    ofRun({ evaluateeId: "u" }),
    ["surveys.evaluation.results.user.verification"],
    true,
  ],
  [
    "reviewers of employees cannot rate answers about candidates",
    ofRun({ evaluatee_candidateId: "c" }),
    ["surveys.evaluation.results.user.verification"],
    false,
  ],
])("%s", (_, result, keys, expected) => {
  expect(canRate(result as unknown as SurveyResultEntry, viewer(...keys))).toBe(expected);
});

test("questions of a result contain the name of the evaluated person, whether the server has inserted it or not", () => {
  // `$&` has a special meaning in the replacement string of `replace`: it inserts the matched
  // text, which would turn the name into "Bondar{{evaluatee}}". The test requires it to stay as it
  // is.
  const evaluatee = { firstName: "Olha", lastName: "Bondar$&" };
  // The first question has the placeholder twice, so replacing just the first occurrence would
  // fail. The second already contains a name and must not change.
  const answers = [{ question: "Does {{evaluatee}} plan? How does {{evaluatee}} decide?" }, { question: "How is Olha?" }];
  const result = { answers, evaluationResultRespondents: [{ evaluationResults: { evaluatee } }] } as unknown as SurveyResultEntry;
  expect(answersOf(result)).toEqual([
    { question: "Does Olha Bondar$& plan? How does Olha Bondar$& decide?" },
    { question: "How is Olha?" },
  ]);
});

test("evaluation runs are sorted by status, and within a status by their last update, oldest first", () => {
  // The two assigned runs start with the newer one, so the test fails if the order within a status
  // is merely kept.
  const runs = [
    ["completed", "1"],
    ["assigned", "3"],
    ["inReview", "4"],
    ["started", "2"],
    ["assigned", "2"],
  ].map(([status, updatedAt]) => ({ status, updatedAt }) as PersonRun);
  expect(runsInOrder(runs).map(({ status, updatedAt }) => `${status} ${updatedAt}`)).toEqual([
    "inReview 4",
    "assigned 2",
    "assigned 3",
    "started 2",
    "completed 1",
  ]);
});
