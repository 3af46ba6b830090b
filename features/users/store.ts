/*
 * Declares the employees section once through `declareSection` and derives the other exports from
 * the object it returns. The list's starting selection is sorted by first name and filtered to
 * `currentStatuses`. The message action and the hooks are read from `users` as the module loads,
 * so their declarations must stay below it.
 */
import { currentStatuses, user } from "#common/records/user.ts";
import { employeeRequestRelations, employeeRelations } from "#core/records/employee.ts";
import { sentFiles } from "#features/files/public.ts";
import { declareSection } from "#kit/section/section.ts";

/**
 * `as const` keeps "asc" and "first_name" as literal types; without it both would widen to
 * `string`.
 */
const byName = { orderBy: "first_name", orderDir: "asc" } as const;

/**
 * `select` holds the sort and status filter to begin with, whereas `savedListState` names filters,
 * page size and page but not the sort order.
 */
export const users = declareSection({
  key: "users",
  storeKey: "users.common",
  path: "/users/common",
  record: user,
  relations: employeeRelations,
  requestRelations: { list: ["role", "department", "position", "tags"], item: employeeRequestRelations },
  sentLists: { files: sentFiles },
  paged: true,
  select: { ...byName, filters: { status: currentStatuses } },
  savedListState: ["filters", "perPage", "page"],
  hasPage: true,
  notCopied: ["inventories", "candidate", "candidateId", "files"],
  formLinksBackToPage: true,
  event: "users:common.update",
});

/** Action that shows the result of a request in a message, like those of saving an employee. */
export const showUserMessage = users.store.item.actions.touchResponse;

export const { hooks } = users;
/**
 * Renames the general hooks so that components can import several sections side by side without
 * clashes.
 */
export const {
  useList: useUsersList,
  useItem: useUser,
  useItemById: useUserById,
  useOperations: useUserOperations,
  useSelected: useSelectedUsers,
} = hooks;
