import { expect, test } from "vitest";
import type { LeaveRequestStatus } from "#common/records/leaveRequest.ts";
import { isPendingApprover, canDecide, needsGeneralDecision, shownSteps, type Step } from "./steps.ts";

/** "ann pending" is a step; "nobody" has no approver. */
const request = (status: LeaveRequestStatus, ...said: string[]) => ({
  status,
  responsibleUsers: said.map((text, ordering) => {
    const [who = "", state] = text.split(" ");
    const id = who === "nobody" ? null : who;
    return { id: text, responsibleUserId: id, responsibleUser: id && { id }, status: state, ordering: -ordering } as unknown as Step;
  }),
});

const cases: [string, ReturnType<typeof request>, { shown: string[]; ann: string[]; hr: string[]; waits?: boolean; general?: boolean }][] =
  [
    [
      "each decides in their own step, in any order",
      request("pending", "ann pending", "bob pending"),
      { shown: ["bob pending", "ann pending"], ann: ["ann pending"], hr: ["bob pending", "ann pending"], waits: true },
    ],
    [
      "an approval can become a rejection",
      request("approved", "ann approved"),
      { shown: ["ann approved"], ann: ["ann approved"], hr: ["ann approved"] },
    ],
    [
      "a rejection is final",
      request("rejected", "ann rejected", "bob pending"),
      { shown: ["bob pending", "ann rejected"], ann: [], hr: [] },
    ],
    ["what was taken back waits for nobody", request("canceled", "ann pending"), { shown: ["ann pending"], ann: [], hr: [] }],
    [
      "whoever may for others decides in the place of somebody who is gone",
      request("pending", "nobody pending", "ann approved"),
      { shown: ["ann approved", "nobody pending"], ann: ["ann approved"], hr: ["ann approved", "nobody pending"] },
    ],
    [
      "what was settled without somebody is left out beside others",
      request("approved", "nobody pending", "ann approved"),
      { shown: ["ann approved"], ann: ["ann approved"], hr: ["ann approved"] },
    ],
    [
      "where nobody was found, one decides for all",
      request("pending", "nobody pending"),
      { shown: ["nobody pending"], ann: [], hr: [], general: true },
    ],
  ];
test.each(cases)("%s", (_, item, { shown, ann, hr, waits = false, general = false }) => {
  const steps = shownSteps(item);
  const decidedBy = (id: string, canForOthers: boolean) =>
    steps.filter((step) => canDecide(step, item, { id, canForOthers })).map((step) => step.id);
  expect(steps.map(({ id }) => id)).toEqual(shown);
  expect({ ann: decidedBy("ann", false), hr: decidedBy("hr", true) }).toEqual({ ann, hr });
  expect([isPendingApprover({ id: "ann", canForOthers: false }, item), needsGeneralDecision(item)]).toEqual([waits, general]);
});
