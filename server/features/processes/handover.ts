import type { Id } from "#common/api.ts";
import {
  processAssign,
  processAssignTread,
  processAssignTreadResponsible,
  type ProcessAssignTread,
} from "#common/records/processAssign.ts";
import { currentStatuses, user, type User } from "#common/records/user.ts";
import type { Cause } from "../../engine/call.ts";
import { day } from "../../engine/clock.ts";
import type { Store } from "../../engine/data/store.ts";
import { addJob, type Job } from "../../engine/jobs.ts";
import { superiorsOf } from "../groups/public.ts";
import { isPresentSql } from "../users/public.ts";
import { canBeResponsible, canCompleteOwn } from "./startProcess.ts";
import { broadcastProcess } from "./kinds.ts";
import { responsibleFor, notifyAbandoned, notifyResponsible } from "./notifications.ts";

/** Returns who takes over a step from a leaving employee: null if nobody can, undefined if the step does not need a successor. */
function findSuccessor(store: Store, step: ProcessAssignTread, leaving: User): Id | null | undefined {
  const process = store.get(processAssign, step.assignId)!;
  const canTakeOver = (id: Id | null): id is Id => !!id && id !== leaving.id && canBeResponsible(store, id, process);
  const canEmployeeComplete = process.userId !== leaving.id && canCompleteOwn(step, store.get(user, process.userId)!);
  if (canEmployeeComplete || responsibleFor(store, step.id).some(canTakeOver)) return undefined;
  const superiors = (["supervisor", "departmentHead"] as const).flatMap((kind) => superiorsOf(store, kind, leaving));
  return [process.assignedById, ...superiors].find(canTakeOver) ?? null;
}

/** Returns the open steps for which an employee is responsible, and those that they can complete in their own processes. */
const openStepsOf = (store: Store, { id }: User): ProcessAssignTread[] =>
  store.find(
    processAssignTread,
    `status <> 'success' AND (id IN (SELECT assignTreadId FROM processAssignTreadResponsible WHERE userId = ?)
      OR selfApproved AND assignId IN (SELECT id FROM processAssign WHERE userId = ?)) ORDER BY ordering`,
    id,
    id,
  );

/**
 * Reassigns the open steps that only this employee could complete: to the user who assigned the process, else to the employee's managers.
 * If nobody is left, users who may complete any step are notified.
 */
export function reassignOpenSteps(cause: Cause, leaving: User): void {
  const { store } = cause.tenant;
  const openSteps = openStepsOf(store, leaving).map((step) => ({ step, userId: findSuccessor(store, step, leaving) }));
  const reassigned = openSteps.flatMap(({ step, userId }) => (userId ? { step, userId } : []));
  const abandoned = openSteps.flatMap(({ step, userId }) => (userId === null && !step.isAbandoned ? step : []));
  for (const { id } of abandoned) store.update(processAssignTread, id, { isAbandoned: true });
  for (const { step, userId } of reassigned)
    store.insert(processAssignTreadResponsible, { assignTreadId: step.id, userId, ordering: responsibleFor(store, step.id).length });

  store.beforeCommit(() => {
    for (const [id, steps] of Map.groupBy(reassigned, ({ step }) => step.assignId)) {
      const process = store.get(processAssign, id);
      // the processes of a deleted employee are deleted with them
      if (!process) continue;
      broadcastProcess(cause, id);
      // Notifies each person once, about their first step, which replaces later ones in the map.
      notifyResponsible(cause, process, new Map(steps.toReversed().map(({ step, userId }) => [userId, step.name])));
    }
    for (const [id, [first]] of Map.groupBy(abandoned, ({ assignId }) => assignId)) {
      const process = store.get(processAssign, id);
      if (process) notifyAbandoned(cause, process, first!.name);
    }
  });
}

/** Clears `isAbandoned` of steps that a returning employee can complete, so that others are notified if the employee leaves again. */
export function clearAbandoned({ tenant: { store } }: Cause, person: User): void {
  for (const { id, isAbandoned } of openStepsOf(store, person))
    if (isAbandoned) store.update(processAssignTread, id, { isAbandoned: false });
}

/** Number of people whose steps are reassigned in one job. Requests wait while a job runs, so it must be short. */
const batchSize = 5;
const batchJob = "processes.handOverSome";

/** Queues jobs for former employees who are still responsible for open steps, which older versions did not reassign. */
const reassignOldSteps: Job = {
  every: day,
  run({ tenant: { store } }) {
    const openSteps = "processAssignTread AS step WHERE step.status <> 'success'";
    const responsiblePeople = `SELECT userId AS person FROM processAssignTreadResponsible WHERE assignTreadId IN (SELECT id FROM ${openSteps})
      UNION SELECT userId FROM processAssign WHERE id IN (SELECT assignId FROM ${openSteps} AND selfApproved)`;
    const formerEmployeeIds = store
      .all<{ person: Id }>(`SELECT person FROM (${responsiblePeople}) WHERE NOT ${isPresentSql("person")}`)
      .map(({ person }) => person);
    for (let from = 0; from < formerEmployeeIds.length; from += batchSize)
      addJob(store, batchJob, store.now(), formerEmployeeIds.slice(from, from + batchSize));
  },
};

const reassignBatch: Job = {
  run({ service, tenant, payload }) {
    const people = tenant.store.find(user, "id IN (SELECT value FROM json_each(?))", JSON.stringify(payload));
    // the person may have returned meanwhile
    for (const person of people) if (!currentStatuses.includes(person.status)) reassignOpenSteps({ service, tenant }, person);
  },
};

export const handOverJobs = { "processes.handOver": reassignOldSteps, [batchJob]: reassignBatch };
