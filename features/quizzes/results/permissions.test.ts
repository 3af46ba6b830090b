import { expect, test } from "vitest";
import { reviewActionOf } from "./permissions.ts";

const viewer = (...permissions: string[]) => ({
  id: "me",
  can: (query: unknown) =>
    [typeof query === "string" ? query : (query as { required: string[] }).required].flat().some((key) => permissions.includes(key)),
});
const [users, candidates, self] = [
  "quizzes.results.users.verify",
  "quizzes.results.candidates.verify",
  "quizzes.results.users.self.verify",
];
const result = { userId: "other", candidateId: null, status: "finished", quiz: { passGrade: 0.6 } } as const;

test.each([
  ["a colleague's", result, [users], "verify"],
  ["a colleague's", result, [candidates, self], undefined],
  ["their own", { ...result, userId: "me" }, [users], undefined],
  ["their own", { ...result, userId: "me" }, [self], "verify"],
  ["a candidate's", { ...result, userId: null, candidateId: "c" }, [candidates], "verify"],
  ["a started", { ...result, status: "started" }, [users], undefined],
  ["a reviewed", { ...result, status: "failed" }, [users], undefined],
  ["a reviewed, without a pass grade,", { ...result, status: "failed", quiz: { passGrade: null } }, [users], "reVerify"],
  ["a reviewed, with the user responsible,", { ...result, status: "failed", responsible: [{ id: "me" }] }, [], "verify"],
] as const)("with %s result the menu offers to %3$s", (_, tested, permissions, action) => {
  expect(reviewActionOf({ ...tested }, viewer(...permissions))).toBe(action);
});
