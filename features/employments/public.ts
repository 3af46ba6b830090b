export { EmploymentsFilter, EmploymentsMultiSelectField, EmploymentsSingleSelectField, noEmployment, noEmploymentId } from "./pickers.tsx";
