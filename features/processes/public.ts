import { lazyNamed } from "#core/lazy.ts";

export { assignDialog } from "./assign/dialog.tsx";
export { ProcessesMultiSelectField, ProcessesSingleSelectField } from "./pickers.tsx";
export const PersonProcesses = lazyNamed(() => import("./active/people/PersonProcesses.tsx"), "PersonProcesses");
