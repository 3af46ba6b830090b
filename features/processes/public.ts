export { assignDialog } from "./assign/dialog.tsx";
export { ProcessesMultiSelectField, ProcessesSingleSelectField } from "./pickers.tsx";
