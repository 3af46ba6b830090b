/*
 * Declares the leave feature's sections for types, policies and requests by passing the names,
 * record, path, relations and update event of each to `declareSection`. The lists of relations are
 * constants that also determine the entry types, so the loaded data and its type change together.
 */
import { leavePolicy, leavePolicyType } from "#common/records/leavePolicy.ts";
import { leaveRequest } from "#common/records/leaveRequest.ts";
import { formatDaySpan } from "#core/i18n/days.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { declareSection } from "#kit/section/section.ts";
import { policiesNames, requestsNames, typesNames } from "./names.ts";
import { canOpenRequest } from "./requests/canOpen.ts";

export const leaveTypes = declareSection({
  ...typesNames,
  one: "Type",
  record: leavePolicyType,
  path: "/leave/policy-types",
  savedAs: "leave.policyTypes.list",
  event: "leave:type.update",
});

export const { useList: useLeavePolicyTypesList } = leaveTypes.hooks;

/**
 * `as const` keeps the literal paths. As a plain `string[]`, the list would give
 * `LeavePolicyEntry` no specific relations.
 */
const policyRelations = ["type", "responsibles.responsibleUsers.user", "accruals.user"] as const;

export type LeavePolicyEntry = RecordWith<"leavePolicy", (typeof policyRelations)[number]>;

/**
 * `relations` contains nested record paths, while `requestRelations` has flat names, among them
 * "rules", which has no counterpart in `relations`. When one of them changes, check the other too.
 */
export const leavePolicies = declareSection({
  ...policiesNames,
  one: "Policy",
  record: leavePolicy,
  path: "/leave/policy",
  paged: true,
  hasPage: true,
  formLinksBackToPage: true,
  savedListState: ["perPage", "page"],
  relations: { list: ["type"], item: policyRelations },
  requestRelations: { list: ["type"], item: ["type", "responsibles", "rules", "accruals"] },
  event: "leave:policy.update",
});

/**
 * The list and the page share these relations, so `LeaveRequestEntry` describes an entry of
 * either.
 */
const leaveRequestRelations = [
  "policy.type",
  "user.position",
  "responsibleUsers.responsibleUser.position",
  "responsibleUsers.setStatusUser",
] as const;

export type LeaveRequestEntry = RecordWith<"leaveRequest", (typeof leaveRequestRelations)[number]>;

export const leaveRequests = declareSection({
  ...requestsNames,
  one: "Request",
  record: leaveRequest,
  path: "/leave/request",
  paged: true,
  hasPage: true,
  savedListState: ["filters", "perPage", "page"],
  relations: leaveRequestRelations,
  requestRelations: { list: ["policy", "user", "responsible_users"], item: ["policy", "user", "responsible_users"] },
  // Gives undefined, not an error, for a request whose user is missing.
  windowTitleOf: ({ user }) => user?.name,
  // requests have no name; `messageNameOf` gets the record with this id
  nameOf: ({ id }) => id,
  // Joins the type of the policy and the period with a comma. Filtering out empty parts means that
  // a request without a policy type is named by its period alone, with no leading comma.
  messageNameOf: ({ policy, startDate, endDate }) => [policy?.type?.name, formatDaySpan(startDate, endDate)].filter(Boolean).join(", "),
  // requests can be cancelled but not edited
  isAllowed: () => false,
  canOpen: canOpenRequest,
  event: "leave:request.update",
});
