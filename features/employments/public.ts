export { EmploymentsFilter, EmploymentsMultiSelectField, EmploymentsSingleSelectField, noEmploymentId } from "./pickers.tsx";
