import { leaveRequest, leaveResponsibleUser } from "#common/records/leaveRequest.ts";
import type { User } from "#common/records/user.ts";
import type { Cause } from "../../../engine/call.ts";
import { announceRequest, tellApprovers } from "./news.ts";

/** Requests on which somebody was to decide who leaves now wait for those who may decide for others. */
export function releaseRequests(cause: Cause, { id }: User): void {
  const { store } = cause.tenant;
  const open = "status = 'pending' AND requestId IN (SELECT id FROM leaveRequest WHERE status = 'pending')";
  const steps = store.find(leaveResponsibleUser, `responsibleUserId = ? AND ${open}`, id);
  for (const step of steps) store.update(leaveResponsibleUser, step.id, { responsibleUserId: null });
  // whoever is deleted takes their own requests along, and nobody asks those who have left
  store.beforeCommit(() => {
    for (const { requestId } of steps) {
      const request = store.get(leaveRequest, requestId);
      if (!request) continue;
      announceRequest(cause, request);
      tellApprovers(cause, request);
    }
  });
}
