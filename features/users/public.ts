export type { Colleague } from "./joins.ts";
export { nameFormatSortFields, useUsersSettings } from "./names.ts";
export { UsersMultiSelectField, UsersSelectButton, UsersSingleSelectField } from "./pickers.tsx";
export { useUser, useUsersSelect, useUsersSelectByFilter, type Employee } from "./store.ts";
