import type { Resource } from "../../engine/resource.ts";
import { oneOf } from "../../engine/filters.ts";
import { userKind } from "./kind.ts";

/** Whoever holds all keys takes part in hiring too. */
const recruiters = `roleId IN (SELECT role.id FROM role, json_each(role.permissions) AS held WHERE held.value IN ('recruiter', 'all', 'owner'))`;

export const listed: Resource = {
  ...userKind,
  filters: {
    ids: oneOf("id"),
    status: oneOf("status"),
    departmentIds: oneOf("departmentId"),
    usersWithoutDepartment: {
      of: ["departmentId"],
      where: ([asked]) => (asked === "true" ? { sql: "departmentId IS NULL", values: [] } : undefined),
    },
    dismissalDate: oneOf("dismissalDate"),
    recruiter: { of: [], where: ([asked]) => (asked === "true" ? { sql: recruiters, values: [] } : undefined) },
  },
  // whoever left is still named where they did something, but no longer offered
  visible: ({ person }) =>
    person.may("users.information.dismissed.other.read") ? undefined : { sql: "status <> 'archived' OR id = ?", values: [person.id] },
};
