import { additionsOf, registerExtension } from "./additions.ts";
import { joinsOf, type RecordInside, type RecordWith } from "./joined.ts";

/** Employee inside another record, with the formatted name. */
export type Colleague = RecordInside<"user">;

/** Relations shown on an employee's page and in the form. */
export const employeeRelations = [
  "role",
  "department.headUser",
  "position",
  "level",
  "location",
  "timetable",
  "employment",
  "gender",
  "supervisorUser.role",
  "supervisorUser.department",
  "children.gender",
  "skills.skill",
  "skills.range",
  "tags",
  "tokens.survey",
  "tokens.quiz",
  "tokens.assignedBy",
] as const;

/** Employee with joined records. */
export type Employee = RecordWith<"user", (typeof employeeRelations)[number]>;
export const employeeJoins = joinsOf("user", employeeRelations);

// The relations above by their names in requests, and the owned rows, such as contacts, which are joined without being listed above.
registerExtension({
  kind: "user",
  joins: {},
  requestRelations: [
    "role",
    "position",
    "level",
    "department",
    "employment",
    "location",
    "timetable",
    "supervisor_user",
    "gender",
    "contacts",
    "portfolios",
    "educations",
    "children",
    "tags",
    "languages_ranges",
    "skills_ranges",
    "tokens",
  ],
});
/** Relations requested for an employee's page or form. The list grows while features register the relations that they add. */
export const employeeRequestRelations = additionsOf("user").requestRelations;
