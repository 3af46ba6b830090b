import { lazyNamed } from "#core/lazy.ts";

export const PersonProcesses = lazyNamed(() => import("./active/people/PersonProcesses.tsx"), "PersonProcesses");
