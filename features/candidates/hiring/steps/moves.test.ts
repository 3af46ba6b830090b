/*
 * Checks which moves and results a hiring allows and which step changes they send. `createHiring`
 * turns a short text into a hiring, `stageOf` picks a step from it by way of the real `stepsOf`,
 * and the results are compared as text or as plain changes. Most cases depend on how many steps
 * have a status other than "unset" and on whether a step is final.
 */
import { expect, test } from "vitest";
import { updateCapabilities } from "#core/requests/capabilities.ts";
import { currentStepOf, stepsOf } from "../../steps/steps.ts";
import type { HiringEntry } from "../../store.ts";
import { possibleResults, finishChanges } from "./finish.ts";
import { stepChangesFor, possibleMoves, otherPendingStep, type Move } from "./moves.ts";

/**
 * Both "hired" and "rejected" are final; the other three are process steps.
 */
const types = { apply: "process", call: "process", hired: "successful", rejected: "rejected", pool: "process" } as const;
const stepOf = (id: string) => ({ id, name: id, type: types[id as keyof typeof types] });

/**
 * Creates a hiring from "CALL pending, apply success": the current step is in capitals, and a third word is the step's note. The vacancy has
 * all steps except the pool.
 */
function createHiring(state: string, steps = "apply call hired rejected") {
  const linkedSteps = state.split(", ").flatMap((stepState) => {
    const [name = "", status, note] = stepState.split(" ");
    // Splitting an empty text still yields one empty part. It has no status and is dropped here,
    // so "" creates a hiring without linked steps.
    return status ? [{ step: stepOf(name.toLowerCase()), status, note, current: name === name.toUpperCase() }] : [];
  });
  // The order of the words sets `ordering`, and the prefix keeps the ids of vacancy steps distinct
  // from those of the steps.
  const vacancySteps = steps.split(" ").map((id, ordering) => ({ id: `of ${id}`, ordering, step: stepOf(id) }));
  return { id: "baker", vacancy: { vacancySteps }, linkedSteps } as unknown as HiringEntry;
}
/**
 * The name must be that of a step in the vacancy or in the state, because a missing one is not
 * caught here.
 */
const stageOf = (hiring: HiringEntry, name: string) => stepsOf(hiring).find(({ step }) => step.id === name)!;
const toText = (entries: { stepId: string; status?: string }[]) => entries.map(({ stepId, status }) => `${stepId} ${status}`).join(", ");

// The expected order matters, as moves are returned most common first. "comment" needs a linked
// step without a note, so it is missing for "kind" and for steps not yet entered. "HIRED pending"
// alone has no process step to go back to, hence "changeFinal" instead of "undo".
test.each([
  ["a hiring without steps", "", "call", "accept enter reject"],
  ["the first step while it is pending", "APPLY pending", "apply", "accept reject comment"],
  ["a step with a note", "APPLY pending kind", "apply", "accept reject"],
  ["a pending step after another one", "CALL pending, apply success", "call", "accept leave reject comment"],
  ["a finished step", "CALL reject, apply success", "call", "undo comment"],
  ["the next step", "APPLY success", "call", "accept enter reject"],
  ["a final step", "APPLY success", "hired", "finish"],
  ["the final step reached", "HIRED pending, apply success", "hired", "undo comment"],
  ["a final step without earlier steps", "HIRED pending", "hired", "changeFinal comment"],
  ["a step that is not part of the vacancy", "POOL pending, apply success", "pool", "accept leave reject comment"],
])("possible moves on %s", (_, state, name, expected) => {
  const hiring = createHiring(state);
  // `possibleMoves` doesn't check for another pending step itself, so each case first makes sure
  // that none blocks the moves.
  expect(otherPendingStep(hiring, stageOf(hiring, name))).toBeUndefined();
  expect(possibleMoves(hiring, stageOf(hiring, name)).join(" ")).toBe(expected);
});

// The pending step doesn't block itself, which is why the middle result is undefined. Final steps
// are blocked like the others.
test("while a step is pending, the others are blocked", () => {
  const hiring = createHiring("CALL pending, apply success");
  expect(["apply", "call", "hired"].map((name) => otherPendingStep(hiring, stageOf(hiring, name))?.name)).toEqual([
    "call",
    undefined,
    "call",
  ]);
});

test("the only step of a vacancy has no moves if it is final", () => {
  const alone = createHiring("", "hired");
  expect(possibleMoves(alone, stageOf(alone, "hired"))).toEqual([]);
});

// An unset step doesn't count as progress. With "HIRED pending, apply unset" only one step is set,
// so undoing also makes "apply" pending again; with "apply success" the final step is just unset.
// The excluded moves are those that `stepChangesFor` doesn't accept.
test.each<[string, string, Exclude<Move, "reject" | "finish" | "changeFinal" | "comment">, string, string]>([
  ["accepting a step", "APPLY pending", "accept", "apply", "apply success"],
  ["entering a step", "APPLY success", "enter", "call", "call pending"],
  ["leaving a step", "CALL pending, apply success", "leave", "call", "call unset"],
  ["undoing a result", "CALL success, apply success", "undo", "call", "call unset"],
  ["undoing the result of the first step", "APPLY reject", "undo", "apply", "apply pending"],
  ["undoing a final step", "HIRED pending, apply success, call success", "undo", "hired", "hired unset"],
  ["undoing a final step without earlier results", "HIRED pending, apply unset", "undo", "hired", "hired unset, apply pending"],
])("%s sends the changed steps", (_, state, move, name, expected) => {
  const hiring = createHiring(state);
  expect(toText(stepChangesFor(move, hiring, stageOf(hiring, name)))).toBe(expected);
});

test("a move includes the note of its step, unless the server detects concurrent changes", () => {
  const hiring = createHiring("CALL pending kind, apply success");
  // A function, so that the changes are computed anew after the capability has been switched on.
  const accept = () => stepChangesFor("accept", hiring, stageOf(hiring, "call"));
  expect(accept()).toEqual([{ stepId: "call", status: "success", note: "kind" }]);
  updateCapabilities({ core: { capabilities: ["versions"] } });
  expect(accept()).toEqual([{ stepId: "call", status: "success" }]);
});

// The first step can't be left without a result, so "unset" is missing for "apply". A finished
// step has no possible results, and joining the empty list gives "".
test.each([
  ["APPLY pending", "success reject"],
  ["CALL pending, apply success", "success reject unset"],
  ["CALL success, apply success", ""],
])("possible results of the current step: %s", (state, results) => {
  const hiring = createHiring(state);
  expect(possibleResults(hiring, currentStepOf(hiring)).join(" ")).toBe(results);
});

// The chosen status belongs to the step being left; the final step itself is always sent as
// pending.
test("a final step is sent with the current step's result, and with a note only if there is one", () => {
  const current = currentStepOf(createHiring("CALL pending"));
  expect(finishChanges({ stepId: "hired", status: "success", note: "Great" }, current)).toEqual([
    { stepId: "hired", status: "pending", ordering: 0, note: "Great" },
    { stepId: "call", status: "success" },
  ]);
  // No status was chosen and "call" is a process step, so the current step is not changed. The
  // note consists only of a space and is left out.
  expect(finishChanges({ stepId: "hired", status: "", note: " " }, current)).toEqual([{ stepId: "hired", status: "pending", ordering: 0 }]);
});
