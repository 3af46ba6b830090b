import type { Id } from "#common/api.ts";
import { candidateHiringStep, candidateHiring } from "#common/records/candidateHiring.ts";
import { candidateHiringHistory } from "#common/records/candidateHistory.ts";
import type { Store } from "../../engine/data/store.ts";
import { rescheduleJobs, type Job } from "../../engine/jobs.ts";
import { broadcastCandidate, writeHiring } from "../candidates/public.ts";
import { dueAt, archivingJobName, addAutomationHistory, scheduledRuleOf, pendingStep, type PendingStep } from "./runStepAutomations.ts";

/** Returns when the waiting time of an active hiring starts: when the candidate entered the step, or when the hiring was last restored. */
function ruleStartOf(store: Store, hiring: Id, activatedAt: string): string {
  const [lastStatusChange] = store.find(
    candidateHiringHistory,
    "candidateVacancyId = ? AND field = 'status' ORDER BY createdAt DESC LIMIT 1",
    hiring,
  );
  return lastStatusChange && lastStatusChange.createdAt > activatedAt ? lastStatusChange.createdAt : activatedAt;
}

/**
 * Schedules archiving for candidates who are already on a step with a rule, after a change of the step's or vacancy's rules, or after a
 * hiring was restored. `property` and `id` select the hirings.
 */
export function scheduleArchivingFor(store: Store, property: "currentStepId" | "vacancyId" | "id", id: Id): void {
  const schedules = store.find(candidateHiring, `status = 'active' AND ${property} = ?`, id).flatMap((hiring) => {
    const { currentStepId: stepId } = hiring;
    const scheduledRule = stepId && scheduledRuleOf(store, hiring, stepId);
    const [currentStep] = scheduledRule ? store.find(candidateHiringStep, "candidateVacancyId = ? AND current", hiring.id) : [];
    if (!scheduledRule || !currentStep?.activatedAt) return [];
    const archiveAt = dueAt(store, scheduledRule.rule, ruleStartOf(store, hiring.id, currentStep.activatedAt));
    return { dueAt: archiveAt, payload: pendingStep(hiring, stepId, currentStep.activatedAt) };
  });
  rescheduleJobs(store, archivingJobName, schedules);
}

/** Archives a candidate who is still on the same step. */
export const archiving: Record<string, Job> = {
  [archivingJobName]: {
    run({ service, tenant, payload }) {
      const { store } = tenant;
      const { hiring: id, stepId, activatedAt } = payload as PendingStep;
      const hiring = store.get(candidateHiring, id);
      const isOnStep = "candidateVacancyId = ? AND stepId = ? AND activatedAt = ? AND current";
      if (hiring?.status !== "active" || store.find(candidateHiringStep, isOnStep, id, stepId, activatedAt).length === 0) return undefined;
      // The rule may have changed since the job was scheduled.
      const scheduledRule = scheduledRuleOf(store, hiring, stepId);
      if (!scheduledRule) return undefined;
      const at = service.clock.now();
      const archiveAt = dueAt(store, scheduledRule.rule, ruleStartOf(store, id, activatedAt));
      if (archiveAt > at) return archiveAt;
      const context = { service, tenant, store, at, author: null };
      store.transaction(() => {
        addAutomationHistory(context, hiring, scheduledRule.action, { hasRun: true, hasSentEmail: false });
        writeHiring(context, { status: "archived" }, hiring);
      });
      broadcastCandidate({ service, tenant }, hiring.candidateId);
      return undefined;
    },
  },
};
