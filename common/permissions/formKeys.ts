import { candidateSections, hiringSections } from "./candidateSections.ts";
import { formKeys } from "./recordSections.ts";
import { userSections } from "./userSections.ts";

// Evaluated by the build, because menus and routes need the permissions, but not the sections.

/** Permissions of which one is sufficient to open an employee's form. */
export const userFormKeys = formKeys(userSections);
/** Permissions of which one is sufficient to open a candidate's form. */
export const candidateFormKeys = formKeys([...candidateSections, ...hiringSections]);
