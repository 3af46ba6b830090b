export { RolesMultiSelectField, RolesSingleSelectField } from "./pickers.tsx";
export { useRole, useRolesList, useRolesSelect } from "./store.ts";
