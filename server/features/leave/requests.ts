import { leaveRequest, leaveResponsibleUser, userLeaveRequests } from "#common/records/leaveRequest.ts";
import type { Kind } from "../../engine/data/kind.ts";
import type { Feature } from "../../engine/feature.ts";

const requestKind: Kind<typeof leaveRequest> = {
  record: leaveRequest,
  read: (person, { userId }) => userId === person.id || person.may("leaves.requests.other.read"),
  brings: ["policy"],
};

export const leaveRequests: Feature = {
  kinds: [requestKind, { record: leaveResponsibleUser, brings: ["responsibleUser", "setStatusUser"] }],
  extensions: [{ adds: userLeaveRequests }],
};
