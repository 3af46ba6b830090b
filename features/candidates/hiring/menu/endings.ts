import type { Id } from "#common/api.ts";
import type { HiringStatus, HiringStepStatus } from "#common/records/candidateHiring.ts";
import type { StepChange } from "../../hirings.ts";
import { closingStepsOf, currentStepOf, startOf } from "../../steps/steps.ts";
import type { CandidateEntry, HiringEntry } from "../../store.ts";
import { finishEntries } from "../steps/finish.ts";

type Hirings = Pick<CandidateEntry, "linkedVacancies">;

/** What is said of one hiring: its final step, and how the present one went. */
export type Ending = { stepId: Id; status: HiringStepStatus | "" };
/** What changes on the steps, by hiring. */
export type StepChanges = Record<Id, StepChange[]>;

/** The hirings of which nobody has said how they ended, as far as their vacancies have an end. */
export const openHirings = ({ linkedVacancies }: Hirings) =>
  (linkedVacancies ?? []).filter((hiring) => !hiring.closedStatus && closingStepsOf(hiring).length > 0);

/** The answers as steps; a hiring of which nothing was said is left out. */
export const toStepChanges = (hirings: HiringEntry[], endings: Ending[]): StepChanges =>
  Object.fromEntries(
    hirings.flatMap((hiring, index) => {
      const entries = finishEntries({ ...endings[index]!, note: "" }, currentStepOf(hiring)).filter(({ stepId }) => stepId);
      return entries.length > 0 ? [[hiring.id, entries]] : [];
    }),
  );

/** The hirings of which something was said, as a change of their candidate sends them. */
export const hiringsToSend = (hirings: HiringEntry[], changes: StepChanges, status?: HiringStatus) =>
  hirings.flatMap((hiring) => {
    const steps = changes[hiring.id];
    return steps ? [{ id: hiring.id, from: startOf(hiring, currentStepOf(hiring)), ...(status && { status }), steps }] : [];
  });
