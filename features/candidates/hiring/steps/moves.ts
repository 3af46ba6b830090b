import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import { serverSupports } from "#core/requests/capabilities.ts";
import type { StepChange } from "../../hirings.ts";
import { stepsOf, type HiringStep, type Stage } from "../../steps/steps.ts";
import type { HiringEntry } from "../../store.ts";

/** Moves that are sent immediately. "accept" completes a step successfully, "leave" without a result, and "undo" removes the result. */
type PlainMove = "accept" | "enter" | "leave" | "undo";
/** All moves, including those that open a dialog first: "finish" moves to a final step, and "changeFinal" to another one. */
export type Move = PlainMove | "reject" | "finish" | "changeFinal" | "comment";

const isSet = ({ status }: Pick<HiringStep, "status">) => status !== "unset";
/** Checks whether the candidate has been on more than one step. */
const hasProgressed = ({ linkedSteps }: HiringEntry) => (linkedSteps ?? []).filter(isSet).length > 1;

/** Returns the pending step, unless it is the given one. It must be finished before the candidate can move on another step. */
export const otherPendingStep = ({ linkedSteps }: HiringEntry, { step }: Stage) =>
  linkedSteps?.find(({ status, step: other }) => status === "pending" && other?.id !== step.id)?.step;

/** Returns the moves to or from a final step. */
function finalStepMoves(hiring: HiringEntry, isReached: boolean): Move[] {
  const isOnlyStep = stepsOf(hiring).length < 2;
  if (isOnlyStep) return [];
  if (!isReached) return ["finish"];
  const hasProcessStep = hiring.linkedSteps?.some((linked) => linked.step?.type === "process");
  return [hasProcessStep ? "undo" : "changeFinal"];
}

function processStepMoves(hiring: HiringEntry, status: HiringStepStatus): Move[] {
  if (status === "success" || status === "reject") return ["undo"];
  if (status === "unset") return ["accept", "enter", "reject"];
  return hasProgressed(hiring) ? ["accept", "leave", "reject"] : ["accept", "reject"];
}

/** Returns the possible moves on a step, most common first. */
export function possibleMoves(hiring: HiringEntry, { step, hiringStep }: Stage): Move[] {
  const status = hiringStep?.status ?? "unset";
  const moves = step.type === "process" ? processStepMoves(hiring, status) : finalStepMoves(hiring, status === "pending");
  const canAddNote = hiringStep && !hiringStep.note;
  return canAddNote ? [...moves, "comment"] : moves;
}

/**
 * Returns the changes of steps for a move. They include the current notes, unless the server keeps those that are omitted: a colleague may have
 * changed them meanwhile.
 */
export function stepChangesFor(move: PlainMove, hiring: HiringEntry, stage: Stage): StepChange[] {
  const changes = statusChangesFor(move, hiring, stage);
  if (serverSupports("versions")) return changes;
  return changes.map((change) => {
    const note = hiring.linkedSteps?.find(({ step }) => step?.id === change.stepId)?.note;
    return note ? { ...change, note } : change;
  });
}

function statusChangesFor(move: PlainMove, hiring: HiringEntry, { step }: Stage): StepChange[] {
  const stepId = step.id;
  if (move === "accept") return [{ stepId, status: "success" }];
  if (move === "enter") return [{ stepId, status: "pending" }];
  if (move === "leave" || hasProgressed(hiring)) return [{ stepId, status: "unset" }];
  // if the candidate has been on no other step, undoing a result makes the same step pending again
  if (step.type === "process") return [{ stepId, status: "pending" }];
  // if the candidate has been on no other step, undoing a final step moves them to the first process step
  const first = stepsOf(hiring).find((stage) => stage.step.type === "process");
  return [{ stepId, status: "unset" }, ...(first ? [{ stepId: first.step.id, status: "pending" as const }] : [])];
}
