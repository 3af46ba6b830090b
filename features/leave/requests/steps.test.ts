/*
 * Checks which steps of a leave request are shown, who can decide on them and which one is open at
 * first. Requests are built from short texts such as "ann pending", which also serve as the ids of
 * the steps, so the expected lists can be compared with them directly. Each case of the large
 * table passes through sorting, hiding and the permission checks together, once as an approver and
 * once as a user who may decide for others.
 */
import { expect, test } from "vitest";
import type { LeaveRequestStatus } from "#common/records/leaveRequest.ts";
import { isPendingApprover, canDecide, initiallyOpenStep, needsGeneralDecision, shownSteps, type Step } from "./steps.ts";

/** Creates a request from steps such as "ann pending", or "nobody pending" for a step without an approver. The last step is shown first. */
const request = (status: LeaveRequestStatus, ...steps: string[]) => ({
  status,
  responsibleUsers: steps.map((text, ordering) => {
    const [name = "", state] = text.split(" ");
    const id = name === "nobody" ? null : name;
    // The negated index reverses the order: "ann pending", "bob pending" get the orderings 0 and
    // -1, so Bob's step must come first. Without the reversal, the cases would also pass if the
    // steps weren't sorted at all.
    return { id: text, responsibleUserId: id, responsibleUser: id && { id }, status: state, ordering: -ordering } as unknown as Step;
  }),
});

/**
 * Each case has a name, a request and the expected results. An omitted `isPending` or `isGeneral`
 * means false.
 */
const cases: [
  string,
  ReturnType<typeof request>,
  {
    shown: string[];
    /** Steps on which the approver Ann can decide. */
    ann: string[];
    /** Steps on which a user with the permission to decide for others can decide. */
    hr: string[];
    /** Whether the request waits for Ann. */
    isPending?: boolean;
    /** Whether one decision counts for the whole request. */
    isGeneral?: boolean;
  },
][] = [
  [
    "approvers decide in their own steps, in any order",
    request("pending", "ann pending", "bob pending"),
    { shown: ["bob pending", "ann pending"], ann: ["ann pending"], hr: ["bob pending", "ann pending"], isPending: true },
  ],
  [
    "an approval can become a rejection",
    request("approved", "ann approved"),
    { shown: ["ann approved"], ann: ["ann approved"], hr: ["ann approved"] },
  ],
  ["a rejection is final", request("rejected", "ann rejected", "bob pending"), { shown: ["bob pending", "ann rejected"], ann: [], hr: [] }],
  ["a canceled request waits for nobody", request("canceled", "ann pending"), { shown: ["ann pending"], ann: [], hr: [] }],
  [
    "users who may decide for others replace a deleted approver",
    request("pending", "nobody pending", "ann approved"),
    { shown: ["ann approved", "nobody pending"], ann: ["ann approved"], hr: ["ann approved", "nobody pending"] },
  ],
  [
    "undecided steps of an approved request are hidden if they have no approver and there are others",
    request("approved", "nobody pending", "ann approved"),
    { shown: ["ann approved"], ann: ["ann approved"], hr: ["ann approved"] },
  ],
  [
    "without any approver, one decision counts for the whole request",
    request("pending", "nobody pending"),
    { shown: ["nobody pending"], ann: [], hr: [], isGeneral: true },
  ],
];
test.each(cases)("%s", (_, item, { shown, ann, hr, isPending = false, isGeneral = false }) => {
  const steps = shownSteps(item);
  // No step in the table belongs to "hr", so what this viewer can decide rests on
  // `canDecideForOthers` alone.
  const viewers = { ann: { id: "ann", canDecideForOthers: false }, hr: { id: "hr", canDecideForOthers: true } };
  // Asks only about the shown steps. This matters for the approved request with "nobody pending":
  // `canDecide` would accept that step for "hr", and it is missing from the expected list just
  // because `shownSteps` hides it.
  const decidedBy = (name: keyof typeof viewers) => steps.filter((step) => canDecide(step, item, viewers[name])).map((step) => step.id);
  expect(steps.map(({ id }) => id)).toEqual(shown);
  expect({ ann: decidedBy("ann"), hr: decidedBy("hr") }).toEqual({ ann, hr });
  // Ann is the only viewer checked for a waiting request, while the need for a general decision
  // doesn't depend on the viewer.
  expect([isPendingApprover(viewers.ann, item), needsGeneralDecision(item)]).toEqual([isPending, isGeneral]);
});

// The steps reach `initiallyOpenStep` in the written order, because it doesn't sort them. In the
// first case both steps wait for "hr", as one has no approver, and the viewer's own step wins
// although it comes second. In the last case Bob's step waits for Bob alone, so it is found only
// by the fallback to a pending step.
test.each([
  ["their own pending step", ["nobody pending", "hr pending"], "hr pending"],
  ["the step without an approver after their own decision", ["hr approved", "nobody pending"], "nobody pending"],
  ["their own decision if nothing waits for them", ["ann pending", "hr approved"], "hr approved"],
  ["the pending step of another approver", ["ann approved", "bob pending"], "bob pending"],
])("users who may decide for others first see %s", (_, steps, expected) => {
  expect(initiallyOpenStep(request("pending", ...steps).responsibleUsers, { id: "hr", canDecideForOthers: true })?.id).toBe(expected);
});
