import { expect, test } from "vitest";
import { dependentsOf } from "./dependents.ts";

test("what goes along with a deleted record goes at any depth, and what only names it stays", () => {
  const records = {
    leaveRequest: { asked: { id: "asked", userId: "ada" }, other: { id: "other", userId: "bo" } },
    leaveResponsibleUser: {
      step: { id: "step", requestId: "asked" },
      decided: { id: "decided", requestId: "other", setStatusUserId: "ada" },
    },
    department: { bakery: { id: "bakery", headId: "ada" } },
  };
  expect(dependentsOf(records as never, "user", "ada")).toEqual([
    { kind: "leaveRequest", ids: ["asked"] },
    { kind: "leaveResponsibleUser", ids: ["step"] },
  ]);
});
