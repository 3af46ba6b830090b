import type { Id } from "#common/api.ts";
import { candidatesStep, candidatesVacancy } from "#common/records/candidateHiring.ts";
import { candidatesVacancyHistory } from "#common/records/candidateHistory.ts";
import type { Store } from "../../engine/data/store.ts";
import { rescheduleIn, type Job } from "../../engine/jobs.ts";
import { broadcastCandidate, writeHiring } from "../candidates/public.ts";
import { dueAt, jobName, noteAutomation, timedOn, pendingStep, type PendingStep } from "./doing.ts";

/** Date from which a rule applies. It starts again for a hiring that was archived and restored. */
function countedFrom(store: Store, hiring: Id, activatedAt: string): string {
  const [last] = store.find(
    candidatesVacancyHistory,
    "candidateVacancyId = ? AND field = 'status' ORDER BY createdAt DESC LIMIT 1",
    hiring,
  );
  return last && last.createdAt > activatedAt ? last.createdAt : activatedAt;
}

/**
 * Rules also apply to candidates who are already on a step: on one step of all vacancies, on all steps of one vacancy, or in a restored
 * hiring.
 */
export function awaitArchivingOf(store: Store, property: "currentStepId" | "vacancyId" | "id", id: Id): void {
  const plans = store.find(candidatesVacancy, `status = 'active' AND ${property} = ?`, id).flatMap((hiring) => {
    const { currentStepId: stepId } = hiring;
    const timed = stepId && timedOn(store, hiring, stepId);
    const [stand] = timed ? store.find(candidatesStep, "candidateVacancyId = ? AND current", hiring.id) : [];
    if (!timed || !stand?.activatedAt) return [];
    const due = dueAt(store, timed.rule, countedFrom(store, hiring.id, stand.activatedAt));
    return { dueAt: due, payload: pendingStep(hiring, stepId, stand.activatedAt) };
  });
  rescheduleIn(store, jobName, plans);
}

/** Archives a candidate who is still on the same step. */
export const archiving: Record<string, Job> = {
  [jobName]: {
    run({ service, tenant, payload }) {
      const { store } = tenant;
      const { hiring: id, stepId, activatedAt } = payload as PendingStep;
      const hiring = store.get(candidatesVacancy, id);
      const stands = "candidateVacancyId = ? AND stepId = ? AND activatedAt = ? AND current";
      if (hiring?.status !== "active" || store.find(candidatesStep, stands, id, stepId, activatedAt).length === 0) return undefined;
      // The rule may have changed since.
      const timed = timedOn(store, hiring, stepId);
      if (!timed) return undefined;
      const [at, due] = [service.clock.now(), dueAt(store, timed.rule, countedFrom(store, id, activatedAt))];
      if (due > at) return due;
      const hand = { service, tenant, store, at, author: null };
      store.transaction(() => {
        noteAutomation(hand, hiring, timed.found, { enable: true, mailSend: false });
        writeHiring(hand, { status: "archived" }, hiring);
      });
      broadcastCandidate({ service, tenant }, hiring.candidateId);
      return undefined;
    },
  },
};
