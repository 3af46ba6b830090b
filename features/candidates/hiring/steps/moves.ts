import type { StepChange } from "../../hirings.ts";
import { stepsOf, type HiringStep, type Stage } from "../../steps/steps.ts";
import type { HiringEntry } from "../../store.ts";

/** Moves that are sent immediately; others open a dialog first. */
type PlainMove = "accept" | "activate" | "reset" | "undo";
export type Move = PlainMove | "reject" | "finish" | "changeEnd" | "comment";

const isSet = ({ status }: Pick<HiringStep, "status">) => status !== "unset";
const hasProgressed = ({ linkedSteps }: HiringEntry) => (linkedSteps ?? []).filter(isSet).length > 1;

/** Returns the pending step that must be finished before this one. */
export const otherPendingStep = ({ linkedSteps }: HiringEntry, { step }: Stage) =>
  linkedSteps?.find(({ status, step: other }) => status === "pending" && other?.id !== step.id)?.step;

/** Returns the possible moves on a step, most common first. */
export function possibleMoves(hiring: HiringEntry, { step, hiringStep }: Stage): Move[] {
  const status = hiringStep?.status ?? "unset";
  const comment: Move[] = hiringStep && !hiringStep.note ? ["comment"] : [];
  if (step.type !== "process") {
    const isAlone = stepsOf(hiring).length < 2;
    const hasOnlyEnds = hiring.linkedSteps?.every((linked) => linked.step?.type !== "process");
    const end = status !== "pending" ? "finish" : hasOnlyEnds ? "changeEnd" : "undo";
    return isAlone ? comment : [end, ...comment];
  }
  if (status === "success" || status === "reject") return ["undo", ...comment];
  const enter: Move[] = status === "unset" ? ["activate"] : hasProgressed(hiring) ? ["reset"] : [];
  return ["accept", ...enter, "reject", ...comment];
}

/** Returns the changes of steps for a move. Notes are kept. */
export function stepChangesFor(move: PlainMove, hiring: HiringEntry, { step }: Stage): StepChange[] {
  const stepId = step.id;
  if (move === "accept") return [{ stepId, status: "success" }];
  if (move === "activate") return [{ stepId, status: "pending" }];
  if (move === "reset" || hasProgressed(hiring)) return [{ stepId, status: "unset" }];
  // if there is no earlier step, the hiring starts again
  if (step.type === "process") return [{ stepId, status: "pending" }];
  const first = stepsOf(hiring).find((stage) => stage.step.type === "process");
  return [{ stepId, status: "unset" }, ...(first ? [{ stepId: first.step.id, status: "pending" as const }] : [])];
}
