/*
 * Pairs each permission key of the processes block with two English texts, a short label first and
 * a longer explanation second. The pairs go through permissionsTexts under the block title
 * "Processes", and the result is exported as rolesBlock. The keys are the same strings that
 * permission checks use: useProcessCommands asks for "processes.users.other.assign".
 */
import { permissionsTexts } from "#core/texts/permissionsTexts.ts";

/**
 * Order inside a pair matters, because both entries are strings and swapping them would still
 * compile. The type argument "processes" names the block whose keys are listed. When a key is
 * renamed, the calls that check it must change too.
 */
export const rolesBlock = permissionsTexts<"processes">("Processes", {
  "processes.module.read": ["Processes, view the list", "Access the List page in the Processes block and information about processes."],
  "processes.active.read": [
    "Processes, view active ones",
    "Access to the Active page in the Processes block and information about active processes.",
  ],
  "processes.users.other.assign": ["Processes, assign", "Ability to assign processes to employees."],
  "processes.module.write": [
    "Processes, create/edit/delete processes",
    "Ability to create, edit, delete processes on the List page in the Processes block.",
  ],
  "processes.comments.other.delete": ["Processes, delete others comments", "Ability to delete comments of others on processes"],
  "processes.tread.approve": ["Processes, complete employee processes", "Ability to terminate processes instead of other employees."],
});
