/*
 * Checks which review action a viewer gets for a result. Each row of the table names a rule and
 * gives a result, the viewer's permissions and the expected action. The rows vary one base result,
 * so a row shows just the properties that matter for its rule.
 */
import { expect, test } from "vitest";
import { reviewActionOf } from "./permissions.ts";

/**
 * Stands in for the session user. Its id "me" is what makes a result the viewer's own or makes the
 * viewer responsible for a test.
 */
const viewer = (...permissions: string[]) => ({
  id: "me",
  /** Accepts a permission, or `{ required }` with several permissions, of which one is enough. */
  can(query: unknown) {
    // A single permission becomes a list of one, so both query forms share the check below.
    const required = typeof query === "string" ? [query] : (query as { required: string[] }).required;
    return required.some((key) => permissions.includes(key));
  },
});
const [users, candidates, self] = [
  "quizzes.results.users.verify",
  "quizzes.results.candidates.verify",
  "quizzes.results.users.self.verify",
];
/**
 * By default the result belongs to another employee, awaits review and has a pass grade.
 */
const result = { userId: "other", candidateId: null, status: "finished", quiz: { passGrade: 0.6 } } as const;

// In the last row the viewer has no permissions, but being responsible is enough to grade. The
// pass grade of 0.6 rules out "reVerify", and responsibility allows "verify" even though the
// status is already "failed".
test.each([
  ["a colleague's result can be reviewed with the permission for employees", result, [users], "verify"],
  ["a colleague's result cannot be reviewed with the other permissions", result, [candidates, self], undefined],
  ["the user's own result cannot be reviewed with the permission for employees", { ...result, userId: "me" }, [users], undefined],
  ["the user's own result can be reviewed with the permission for it", { ...result, userId: "me" }, [self], "verify"],
  ["a candidate's result can be reviewed", { ...result, userId: null, candidateId: "c" }, [candidates], "verify"],
  ["a started test cannot be reviewed", { ...result, status: "started" }, [users], undefined],
  ["a reviewed result cannot be reviewed again with the permission for employees", { ...result, status: "failed" }, [users], undefined],
  [
    "the outcome of a test without a pass grade can be reviewed again",
    { ...result, status: "failed", quiz: { passGrade: null } },
    [users],
    "reVerify",
  ],
  [
    "a reviewed result can be reviewed again by the person responsible for the test",
    { ...result, status: "failed", responsible: [{ id: "me" }] },
    [],
    "verify",
  ],
] as const)("%s", (_, tested, permissions, action) => {
  expect(reviewActionOf({ ...tested }, viewer(...permissions))).toBe(action);
});
