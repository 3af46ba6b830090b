import { rolesPermissions } from "#common/permissions/roles.ts";
import { role, type Role } from "#common/records/role.ts";
import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore } from "#core/entity/entityStore.ts";
import type { Dictionary } from "#kit/dictionary/dictionary.ts";

export const roles = entityStore({
  key: "roles",
  path: "/roles",
  entity: "role",
  select: { filters: { withoutOwner: true } },
  saved: { list: ["search", "orderBy", "orderDir"], when: { permissions: [rolesPermissions.ModuleRead] } },
});

export const hooks = entityHooks<Role>(roles);
export const { useList: useRolesList, useItem: useRole, useSelect: useRolesSelect, useResponse: useRolesResponse } = hooks;

export const rolesDictionary: Dictionary<Role> = {
  key: "roles",
  one: "Role",
  many: "Roles",
  record: role,
  hooks,
  reloads: true,
  // there is one owner, and only those who may do everything decide who else may
  allows: (command, { permissions }, can) =>
    permissions.includes("owner") ? command === "edit" : !permissions.includes("all") || can(["all"]),
};
