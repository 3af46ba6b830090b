import { lazyNamed } from "#core/lazy.ts";

/** Lists the processes of an employee, or those with a step that the employee is responsible for. */
export const PersonProcesses = lazyNamed(() => import("./active/people/PersonProcesses.tsx"), "PersonProcesses");
