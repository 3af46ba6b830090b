export { RolesMultiSelectField, RolesSingleSelectField } from "./pickers.tsx";
export { useRoleOperations, useRolesList } from "./store.ts";
