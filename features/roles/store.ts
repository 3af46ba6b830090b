import { role, type Role } from "#common/records/role.ts";
import { declareDictionary } from "#kit/dictionary/dictionary.ts";

export const roles = declareDictionary<Role>({
  key: "roles",
  one: "Role",
  many: "Roles",
  record: role,
  select: { filters: { withoutOwner: true } },
  // there is one owner, and only those who may do everything decide who else may
  allows: (command, { permissions }, can) =>
    permissions.includes("owner") ? command === "edit" : !permissions.includes("all") || can("all"),
});

export const { hooks } = roles;
export const { useList: useRolesList, useItem: useRole, useSelect: useRolesSelect, useResponse: useRolesResponse } = hooks;
