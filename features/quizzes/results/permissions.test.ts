import { expect, test } from "vitest";
import { offeredReview } from "./permissions.ts";

const viewer = (...keys: string[]) => ({
  id: "me",
  can: (query: unknown) =>
    [typeof query === "string" ? query : (query as { required: string[] }).required].flat().some((key) => keys.includes(key)),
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
  ["one's own", { ...result, userId: "me" }, [users], undefined],
  ["one's own", { ...result, userId: "me" }, [self], "verify"],
  ["a candidate's", { ...result, userId: null, candidateId: "c" }, [candidates], "verify"],
  ["a started", { ...result, status: "started" }, [users], undefined],
  ["a judged", { ...result, status: "failed" }, [users], undefined],
  ["a judged, with nothing to reach,", { ...result, status: "failed", quiz: { passGrade: null } }, [users], "reVerify"],
  ["a judged, looked after by oneself,", { ...result, status: "failed", responsible: [{ id: "me" }] }, [], "verify"],
] as const)("with %s result the menu offers to %3$s", (_, of, keys, offered) => {
  expect(offeredReview({ ...of }, viewer(...keys))).toBe(offered);
});
