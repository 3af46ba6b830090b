import { addedTo } from "./additions.ts";
import { joinsOf, type RecordInside, type RecordWith } from "./joined.ts";

/** Somebody inside another record, by the name as the company writes names. */
export type Colleague = RecordInside<"user">;

/** What an employee's record refers to. */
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
  "subordinateUsers",
  "children.gender",
  "skills.skill",
  "skills.range",
  "tags",
  "tokens.survey",
  "tokens.quiz",
  "tokens.assignedBy",
] as const;

/** An employee as screens show one, with records in place of ids. */
export type Employee = RecordWith<"user", (typeof employeeRelations)[number]>;
export const employeeJoins = joinsOf("user", employeeRelations);

/** What is loaded of an employee whose page or form is open, with all that features add to people. */
export const employeeAsks = addedTo("user").asks;
employeeAsks.push(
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
  "skills_ranges",
  "tokens",
);
