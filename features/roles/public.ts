export { RolesMultiSelectField, RolesSingleSelectField } from "./pickers.tsx";
export { useRoleOperations, useRolesList, useRolesSelect } from "./store.ts";
