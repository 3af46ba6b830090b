import { role } from "#common/records/role.ts";
import { declareSection } from "#kit/section/section.ts";

export const roles = declareSection({
  key: "roles",
  record: role,
  select: { filters: { withoutOwner: true } },
  // the owner's role can only be edited, and roles with all permissions can only be changed by users who have them
  isAllowed: (command, { permissions }, can) =>
    permissions.includes("owner") ? command === "edit" : !permissions.includes("all") || can("all"),
});

export const { hooks } = roles;
export const { useList: useRolesList, useOperations: useRoleOperations, useResponse: useRolesResponse } = hooks;
