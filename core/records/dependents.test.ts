/*
 * Checks that deletion spreads over several levels of links, but only over those that the
 * relations declare as deleting.
 */
import { expect, test } from "vitest";
import { dependentsOf } from "./dependents.ts";

// "step" follows through the request "vacation". "decided" and the department name Ada only in
// `setStatusUserId` and `headId`, so they stay.
test("returns the records that are deleted with a user, directly or indirectly, but none that only refer to the user", () => {
  const records = {
    leaveRequest: { vacation: { id: "vacation", userId: "ada" }, other: { id: "other", userId: "bo" } },
    leaveResponsibleUser: {
      step: { id: "step", requestId: "vacation" },
      decided: { id: "decided", requestId: "other", setStatusUserId: "ada" },
    },
    department: { bakery: { id: "bakery", headId: "ada" } },
  };
  expect(dependentsOf(records as never, "user", "ada")).toEqual([
    { kind: "leaveRequest", ids: ["vacation"] },
    { kind: "leaveResponsibleUser", ids: ["step"] },
  ]);
});
