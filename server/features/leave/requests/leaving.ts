import { leaveRequest, leaveResponsibleUser } from "#common/records/leaveRequest.ts";
import { user, type User } from "#common/records/user.ts";
import type { Cause } from "../../../engine/call.ts";
import { day } from "../../../engine/clock.ts";
import type { Job } from "../../../engine/jobs.ts";
import { isPresentSql } from "../../users/public.ts";
import { broadcastRequest, notifyApprovers } from "./notifications.ts";

const isOpenStep = "status = 'pending' AND requestId IN (SELECT id FROM leaveRequest WHERE status = 'pending')";

/** When an approver leaves, lets the users who can approve on behalf of others decide on the requests that still need the approver. */
export function releaseRequests(cause: Cause, { id }: User): void {
  const { store } = cause.tenant;
  const steps = store.find(leaveResponsibleUser, `responsibleUserId = ? AND ${isOpenStep}`, id);
  for (const step of steps) store.update(leaveResponsibleUser, step.id, { responsibleUserId: null, formerUserId: id });
  // At the end of the transaction, the employee is no longer notified, and requests that are deleted with them no longer exist.
  store.beforeCommit(() => {
    for (const { requestId } of steps) {
      const request = store.get(leaveRequest, requestId);
      if (!request) continue;
      broadcastRequest(cause, request);
      notifyApprovers(cause, request);
    }
  });
}

/** Lets people who return decide on requests that are still open. */
export function restoreRequests(cause: Cause, { id }: User): void {
  const { store } = cause.tenant;
  const steps = store.find(leaveResponsibleUser, `formerUserId = ? AND responsibleUserId IS NULL AND ${isOpenStep}`, id);
  for (const step of steps) store.update(leaveResponsibleUser, step.id, { responsibleUserId: id, formerUserId: null });
  store.beforeCommit(() => {
    for (const { requestId } of steps) broadcastRequest(cause, store.get(leaveRequest, requestId)!);
  });
}

/** Releases the requests of approvers who left while an earlier version of the service did not do so. */
export const releaseOldRequestsJob: Job = {
  every: day,
  run({ service, tenant }) {
    const formerApprovers = `SELECT DISTINCT responsibleUserId FROM leaveResponsibleUser WHERE ${isOpenStep} AND NOT ${isPresentSql("responsibleUserId")}`;
    for (const approver of tenant.store.find(user, `id IN (${formerApprovers})`)) releaseRequests({ service, tenant }, approver);
  },
};
