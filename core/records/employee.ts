import type { Department } from "#common/records/department.ts";
import type { Employment } from "#common/records/employment.ts";
import type { Field, FieldGroup, FieldOption } from "#common/records/field.ts";
import type { FieldValue, FieldValueOption } from "#common/records/fieldValue.ts";
import type { Gender } from "#common/records/gender.ts";
import type { Level } from "#common/records/level.ts";
import type { Location } from "#common/records/location.ts";
import type { Position } from "#common/records/position.ts";
import type { Role } from "#common/records/role.ts";
import type { Skill, SkillRange } from "#common/records/skill.ts";
import type { Tag } from "#common/records/tag.ts";
import type { Timetable } from "#common/records/timetable.ts";
import type { Token } from "#common/records/token.ts";
import type { User } from "#common/records/user.ts";
import type { UsersChildren, UsersContact, UsersEducation, UsersPortfolio, UsersSkill } from "#common/records/userRows.ts";
import type { Joined, Joins } from "./join.ts";

/** Somebody inside another record, by the name as the company writes names. */
export type Colleague = User & {
  name: string;
  /** Known by name only: there is no page to lead to, and nothing to change. */
  readonly?: boolean;
};
type DepartmentWithHead = Joined<Department, { headUser: Colleague }>;

/** A field of the company's own, and what somebody holds there. */
export type FieldValueEntry = {
  field?: Joined<Field & { group?: string }, { group: FieldGroup; options: FieldOption[] }> | null;
  value?: Joined<FieldValue, { valuesOptions: FieldValueOption[] }> | null;
};

/** What an employee's record refers to. A feature that adds a relation to people adds its line here and below. */
export type UserRelations = {
  role: Role;
  department: DepartmentWithHead;
  position: Position;
  level: Level;
  location: Location;
  timetable: Timetable;
  employment: Employment;
  gender: Gender;
  supervisorUser: Joined<Colleague, { role: Role; department: Department }>;
  subordinateUsers: Colleague[];
  contacts: UsersContact[];
  portfolios: UsersPortfolio[];
  educations: UsersEducation[];
  children: Joined<UsersChildren, { gender: Gender }>[];
  skills: Joined<UsersSkill, { skill: Skill; range: SkillRange }>[];
  tags: Tag[];
  fieldsValues: FieldValueEntry[];
  tokens: Token[];
};

/** An employee as screens show one, with records in place of ids. */
export type Employee = Joined<Colleague, UserRelations>;

export const fieldValueJoins = {
  joins: {
    field: { kind: "field", joins: { group: "fieldGroup", options: "fieldOption" } },
    value: { kind: "fieldValue", joins: { valuesOptions: "fieldValueOption" } },
  },
};

export const userJoins = {
  role: "role",
  department: { kind: "department", joins: { headUser: "user" } },
  position: "position",
  level: "level",
  location: "location",
  timetable: "timetable",
  employment: "employment",
  gender: "gender",
  supervisorUser: { kind: "user", joins: { role: "role", department: "department" } },
  subordinateUsers: "user",
  contacts: "usersContact",
  portfolios: "usersPortfolio",
  educations: "usersEducation",
  children: { kind: "usersChildren", joins: { gender: "gender" } },
  skills: { kind: "usersSkill", joins: { skill: "skill", range: "skillRange" } },
  tags: "tag",
  fieldsValues: fieldValueJoins,
  tokens: "token",
} satisfies Record<keyof UserRelations, Joins[string]>;

/** What is loaded again of an employee whom somebody changed, as requests name it. */
export const followedRelations = [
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
  "fields_values",
  "tags",
  "skills_ranges",
  "candidate",
  "tokens",
  "groups",
  "linked_events",
  "processes",
  "leave_requests",
  "leave_accruals",
  "survey_results",
  "quizzes_results",
  "inventories",
  "files",
  "notifications_settings",
];
