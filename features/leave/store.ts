import { leavePolicy, leavePolicyType } from "#common/records/leavePolicy.ts";
import { leaveRequest } from "#common/records/leaveRequest.ts";
import { writeDaySpan } from "#core/i18n/days.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";
import { policiesNames, requestsNames, typesNames } from "./names.ts";
import { canOpenRequest } from "./requests/canOpen.ts";

export const leaveTypes = declareSection({
  ...typesNames,
  one: "Type",
  record: leavePolicyType,
  path: "/leave/policy-types",
  event: "leave:type.update",
});

export const { useList: useLeavePolicyTypesList } = leaveTypes.hooks;

const policy = ["type", "responsibles.responsibleUsers.user"] as const;

export type LeavePolicyEntry = RecordWith<"leavePolicy", (typeof policy)[number]>;

export const leavePolicies = declareSection({
  ...policiesNames,
  one: "Policy",
  record: leavePolicy,
  path: "/leave/policy",
  paged: true,
  hasPage: true,
  backToPage: true,
  savedBesides: ["perPage", "page"],
  relations: { list: ["type"], item: policy },
  // approvers are included with every policy
  asks: { list: ["type"], item: ["type"] },
  event: "leave:policy.update",
});

const request = ["policy.type", "user.position", "responsibleUsers.responsibleUser.position", "responsibleUsers.setStatusUser"] as const;

export type LeaveRequestEntry = RecordWith<"leaveRequest", (typeof request)[number]>;

export const leaveRequests = declareSection({
  ...requestsNames,
  one: "Request",
  record: leaveRequest,
  path: "/leave/request",
  paged: true,
  hasPage: true,
  savedBesides: ["filters", "perPage", "page"],
  relations: request,
  asks: { list: ["policy", "user", "responsible_users"], item: ["policy", "user", "responsible_users"] },
  titleOf: ({ user }) => user?.name,
  nameOf: ({ id }) => id,
  toldAs: ({ policy, startDate, endDate }) => [policy?.type?.name, writeDaySpan(startDate, endDate)].filter(Boolean).join(", "),
  // requests can be cancelled but not edited
  allows: () => false,
  opens: canOpenRequest,
  event: "leave:request.update",
});
