import type { User } from "#common/records/user.ts";
import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore } from "#core/entity/entityStore.ts";
import type { Joined } from "#core/records/join.ts";
import { userJoins, type UserRelations } from "./joins.ts";

/** An employee as screens show one: with the name as the company writes names, and with records in place of ids. */
export type Employee = Joined<User, UserRelations> & {
  name: string;
  /** Known by name only: there is no page to lead to, and nothing to change. */
  readonly?: boolean;
};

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
