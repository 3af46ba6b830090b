import { role } from "#common/records/role.ts";
import { declareSection } from "#kit/section/section.ts";

export const roles = declareSection({
  key: "roles",
  record: role,
  select: { filters: { withoutOwner: true } },
  // there is one owner, and only those who may do everything decide who else may
  allows: (command, { permissions }, can) =>
    permissions.includes("owner") ? command === "edit" : !permissions.includes("all") || can("all"),
});

export const { hooks } = roles;
export const { useList: useRolesList, useOperations: useRoleOperations, useResponse: useRolesResponse } = hooks;
