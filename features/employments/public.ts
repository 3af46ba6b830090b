import { employments } from "./store.ts";

export { EmploymentsFilter, EmploymentsMultiSelectField, EmploymentsSingleSelectField, noEmploymentId } from "./pickers.tsx";
export const { useList: useEmploymentsList } = employments.hooks;
