import { presentStatuses, user } from "#common/records/user.ts";
import { declareChoice } from "#core/entity/lists.ts";
import { employeeAsks, employeeRelations } from "#core/records/employee.ts";
import { declareSection } from "#kit/section/section.ts";

const byName = { orderBy: "first_name", orderDir: "asc" } as const;

export const users = declareSection({
  key: "users",
  place: "users.common",
  path: "/users/common",
  record: user,
  relations: employeeRelations,
  asks: { list: ["role", "department", "position", "tags"], item: employeeAsks },
  paged: true,
  select: { ...byName, filters: { status: presentStatuses } },
  savedBesides: ["filters", "perPage", "page"],
  hasPage: true,
  backToPage: true,
  event: "users:common.update",
});

export const { hooks } = users;
export const {
  useList: useUsersList,
  useItem: useUser,
  useItemById: useUserById,
  useOperations: useUserOperations,
  useSelect: useUsersSelect,
} = hooks;

/** A second list to choose from, for screens that narrow it by rules of their own. */
export const { useSelect: useUsersSelectByFilter } = declareChoice({
  key: "users.byFilter",
  path: "/users/common",
  record: user,
  relations: employeeRelations,
  paged: true,
  initial: byName,
});
