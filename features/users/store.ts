import { presentStatuses, user } from "#common/records/user.ts";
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
  notCopied: ["inventories", "candidate", "candidateId", "files"],
  backToPage: true,
  event: "users:common.update",
});

export const { hooks } = users;
export const { useList: useUsersList, useItem: useUser, useItemById: useUserById, useOperations: useUserOperations } = hooks;
