import type { Id } from "#common/api.ts";
import type { HiringState, HiringStatus, HiringStepStatus } from "#common/records/candidateHiring.ts";
import type { StepChange } from "../../hirings.ts";
import { finalStepsOf, currentStepOf, hiringStateOf } from "../../steps/steps.ts";
import type { CandidateEntry, HiringEntry } from "../../store.ts";
import { finishChanges } from "../steps/finish.ts";

type Hirings = Pick<CandidateEntry, "linkedVacancies">;

/** The answer for one hiring: its final step and the result of the current one. */
export type Ending = { stepId: Id; status: HiringStepStatus | "" };
/** Changes of steps by hiring, with the state in which the user has seen it. */
export type StepChanges = Record<Id, { from: HiringState | undefined; steps: StepChange[] }>;

/** Returns the hirings that have not ended, except for those whose vacancies have no final step. */
export const openHirings = ({ linkedVacancies }: Hirings) =>
  (linkedVacancies ?? []).filter((hiring) => !hiring.closedStatus && finalStepsOf(hiring).length > 0);

/** Converts the answers to changes of steps. Hirings without an answer are omitted. */
export const toStepChanges = (hirings: HiringEntry[], endings: Ending[]): StepChanges =>
  Object.fromEntries(
    hirings.flatMap((hiring, index) => {
      const currentStep = currentStepOf(hiring);
      const changes = finishChanges({ ...endings[index]!, note: "" }, currentStep);
      // the id is empty if the user has selected no final step
      const steps = changes.filter(({ stepId }) => stepId).toReversed();
      return steps.length > 0 ? [[hiring.id, { from: hiringStateOf(hiring, currentStep), steps }]] : [];
    }),
  );

/** Returns the changed hirings for a request that updates their candidate: those with an answer, or all of them if they get a status. */
export const hiringsToSend = ({ linkedVacancies }: Hirings, changes: StepChanges, status?: HiringStatus) =>
  (linkedVacancies ?? []).flatMap(({ id, vacancyId }) => {
    const change = changes[id];
    return change || status ? [{ id, vacancyId, ...change, ...(status && { status }) }] : [];
  });
