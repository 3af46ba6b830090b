import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore } from "#core/entity/entityStore.ts";
import { userJoins, type Employee } from "#core/records/employee.ts";

const common = { path: "/users/common", entity: "user", joins: userJoins, paged: true };
const byName = { orderBy: "first_name", orderDir: "asc" } as const;

export const users = entityStore({
  ...common,
  key: "users.common",
  name: "users",
  select: { ...byName, filters: { status: ["active", "invited"] } },
  saved: {
    list: ["search", "filters", "orderBy", "orderDir", "perPage", "page"],
    when: { permissions: ["users.module.read"] },
  },
});

/** A second list to choose from, for screens that narrow it by rules of their own. */
export const usersByFilter = entityStore({ ...common, key: "users.byFilter", name: "users/byFilter", select: byName });

export const hooks = entityHooks<Employee>(users);
export const { useList: useUsersList, useItem: useUser, useSelect: useUsersSelect, useResponse: useUsersResponse } = hooks;
export const { useSelect: useUsersSelectByFilter } = entityHooks<Employee>(usersByFilter);
