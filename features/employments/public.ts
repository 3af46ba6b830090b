export { EmploymentsFilter, EmploymentsMultiSelectField, EmploymentsSingleSelectField, noEmployment } from "./pickers.tsx";
