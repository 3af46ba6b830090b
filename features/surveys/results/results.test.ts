import { expect, test } from "vitest";
import type { PersonRun } from "../people/lists.ts";
import { runsInOrder } from "../people/lists.ts";
import type { SurveyResultEntry } from "../store.ts";
import { canDeleteResult } from "../permissions.ts";
import { canRate } from "./rules.ts";

const viewer = (...keys: string[]) => ({
  id: "me",
  can: (query: unknown) =>
    [typeof query === "string" ? query : (query as { required: string[] }).required].flat().some((key) => keys.includes(key)),
});
const [self, users, candidates] = ["surveys.results.self.delete", "surveys.results.users.delete", "surveys.results.candidates.delete"];

test.each([
  ["one's own", { userId: "me" }, [self]],
  ["a colleague's", { userId: "other" }, [users]],
  ["a candidate's", { candidateId: "c" }, [candidates]],
  ["nobody's", {}, [users, candidates]],
])("%s result is deleted by these keys alone", (_, of, keys) => {
  const result = { userId: null, candidateId: null, ...of };
  expect([self, users, candidates].filter((key) => canDeleteResult(result, viewer(key!)))).toEqual(
    [self, users, candidates].filter((key) => keys.includes(key)),
  );
});

const answered = { answers: [{ verify: false }, { verify: true }], survey: { responsibleId: "boss" } };
const ofRun = (values: object) => ({
  ...answered,
  evaluationResultRespondents: [{ evaluationResults: { responsibleId: "boss", ...values } }],
});

test.each([
  ["a stranger does not rate", answered, [], false],
  ["whoever hands forms out does", answered, ["surveys.candidates.assign"], true],
  ["whoever is responsible needs no key", { ...answered, survey: { responsibleId: "me" } }, [], true],
  ["nothing is rated that needs no rating", { ...answered, answers: [{ verify: false }] }, ["surveys.candidates.assign"], false],
  ["so does whoever is responsible for the evaluation", ofRun({ responsibleId: "me" }), [], true],
  [
    "reviewers of employees rate what is said of those",
    ofRun({ evaluateeId: "u" }),
    ["surveys.evaluation.results.user.verification"],
    true,
  ],
  ["but not what is said of candidates", ofRun({ evaluatee_candidateId: "c" }), ["surveys.evaluation.results.user.verification"], false],
])("%s", (_, result, keys, expected) => {
  expect(canRate(result as unknown as SurveyResultEntry, viewer(...keys))).toBe(expected);
});

test("evaluations that wait for a reviewer come first, and of equal ones that which has rested longest", () => {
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
