/*
 * Gives other features the department fields and the list hook.
 */
import { departments } from "./store.ts";

export { DepartmentsMultiSelectField, DepartmentsSingleSelectField } from "./pickers.tsx";
export const { useList: useDepartmentsList } = departments.hooks;
