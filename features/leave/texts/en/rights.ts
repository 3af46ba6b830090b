/*
 * Describes the permissions of the time off block in English, so that whoever sets up a role can
 * tell what each one grants. The permission names and their texts go to permissionsTexts under the
 * heading "Time off", and its result is exported as rolesBlock. The call runs once, when the
 * module is first loaded.
 */
import { permissionsTexts } from "#core/texts/permissionsTexts.ts";
import type { PermissionsWithoutTexts } from "../permissionsWithoutTexts.ts";

/**
 * Each permission maps to a pair whose order matters: the short title comes first, the longer
 * explanation second. The second type argument names the permissions that have no texts, and
 * neither of those two appears in the map. A permission that roles start to offer should leave
 * that type and gain a pair here.
 */
export const rolesBlock = permissionsTexts<"leaves", PermissionsWithoutTexts>("Time off", {
  "leaves.requests.other.read": [
    "Time off, view employee requests",
    "Access to the Requests page in the  Time off block and information about employee requests. ",
  ],
  "leaves.requests.other.write": ["Time off, create employee requests", "Ability to create absence requests for other employees."],
  "leaves.requests.other.approve": [
    "Time off, approve employee requests",
    "Ability to approve or reject all employee requests instead of assigned employees.",
  ],
  "leaves.requests.other.force": [
    "Time off, request without limitations",
    "Ability to create an absence requests without limitations by policy.",
  ],
  "leaves.policies.types.read": ["Time off, view types", "Access to the Types page in the Time off block and information about types."],
  "leaves.policies.types.write": [
    "Time off, creating/editing/deleting types",
    "Ability to create, edit, delete types of time off in the Time off block.",
  ],
  "leaves.policies.read": ["Time off, view policies", "Access to the Policies page in the Time off block and information about policies."],
  "leaves.policies.users.other.assign": ["Time off, assign policies to employees", "Ability to assign policies to employees."],
  "leaves.policies.information.responsibleUsers.write": [
    "Time off, assign policies to responsible employees",
    "Ability to assign policies to responsible employees.",
  ],
  "leaves.policies.write": ["Time off, create / edit / delete policies", "Ability to create, edit, delete policies in the Time off block."],
});
