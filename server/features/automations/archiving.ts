import type { Id } from "#common/api.ts";
import { candidatesStep, candidatesVacancy } from "#common/records/candidateHiring.ts";
import { candidatesVacancyHistory } from "#common/records/candidateHistory.ts";
import type { Store } from "../../engine/data/store.ts";
import { rescheduleJobs, type Job } from "../../engine/jobs.ts";
import { broadcastCandidate, writeHiring } from "../candidates/public.ts";
import { dueAt, jobName, addAutomationHistory, scheduledRuleOf, pendingStep, type PendingStep } from "./runStepAutomations.ts";

/** Date from which a rule applies. It starts again for a hiring that was archived and restored. */
function ruleStartOf(store: Store, hiring: Id, activatedAt: string): string {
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
export function scheduleArchivingFor(store: Store, property: "currentStepId" | "vacancyId" | "id", id: Id): void {
  const schedules = store.find(candidatesVacancy, `status = 'active' AND ${property} = ?`, id).flatMap((hiring) => {
    const { currentStepId: stepId } = hiring;
    const scheduledRule = stepId && scheduledRuleOf(store, hiring, stepId);
    const [position] = scheduledRule ? store.find(candidatesStep, "candidateVacancyId = ? AND current", hiring.id) : [];
    if (!scheduledRule || !position?.activatedAt) return [];
    const archiveAt = dueAt(store, scheduledRule.rule, ruleStartOf(store, hiring.id, position.activatedAt));
    return { dueAt: archiveAt, payload: pendingStep(hiring, stepId, position.activatedAt) };
  });
  rescheduleJobs(store, jobName, schedules);
}

/** Archives a candidate who is still on the same step. */
export const archiving: Record<string, Job> = {
  [jobName]: {
    run({ service, tenant, payload }) {
      const { store } = tenant;
      const { hiring: id, stepId, activatedAt } = payload as PendingStep;
      const hiring = store.get(candidatesVacancy, id);
      const isOnStep = "candidateVacancyId = ? AND stepId = ? AND activatedAt = ? AND current";
      if (hiring?.status !== "active" || store.find(candidatesStep, isOnStep, id, stepId, activatedAt).length === 0) return undefined;
      // The rule may have changed since.
      const scheduledRule = scheduledRuleOf(store, hiring, stepId);
      if (!scheduledRule) return undefined;
      const [at, archiveAt] = [service.clock.now(), dueAt(store, scheduledRule.rule, ruleStartOf(store, id, activatedAt))];
      if (archiveAt > at) return archiveAt;
      const context = { service, tenant, store, at, author: null };
      store.transaction(() => {
        addAutomationHistory(context, hiring, scheduledRule.action, { enable: true, mailSend: false });
        writeHiring(context, { status: "archived" }, hiring);
      });
      broadcastCandidate({ service, tenant }, hiring.candidateId);
      return undefined;
    },
  },
};
