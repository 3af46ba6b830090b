export { dayMonthLabel } from "./dayMonthLabel.ts";
export { useUsersSettings } from "./names.ts";
export { useUsersOwner } from "./owner.ts";
export { UsersMultiSelectField, UsersSelectButton, UsersSingleSelectField } from "./pickers.tsx";
export { userStatusStyles } from "./statusStyles.ts";
export { useUser, useUsersSelect, useUsersSelectByFilter } from "./store.ts";
export { nameFormatSortFields } from "./vocabulary.ts";
