import { role } from "#common/records/role.ts";
import { declareSection } from "#kit/section/section.ts";

export const roles = declareSection({
  key: "roles",
  record: role,
  select: { filters: { withoutOwner: true } },
  isAllowed(command, { permissions }, can) {
    // the owner's role can only be edited
    if (permissions.includes("owner")) return command === "edit";
    // only users with all permissions can change roles with all permissions
    return !permissions.includes("all") || can("all");
  },
});

export const { hooks } = roles;
export const { useList: useRolesList, useOperations: useRoleOperations, useResponse: useRolesResponse } = hooks;
