import { currentStatuses, user } from "#common/records/user.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Kind } from "../../engine/data/kind.ts";
import type { Filter } from "../../engine/filters.ts";

/** Condition for people who are not dismissed, including blocked ones. `person` is the table's name in the query. */
export const worksHereSql = (person = "user") => `${person}.status <> 'archived'`;

/** Condition for the ids of active and invited employees, as in `isCurrentEmployee`. `userId` is the column with the ids. */
export const isPresentSql = (userId: string) =>
  `(SELECT status FROM user WHERE user.id = ${userId}) IN (${currentStatuses.map((status) => `'${status}'`).join()})`;

/**
 * Finds the people by whom a list can be filtered: those who are not dismissed, and former employees to whom its records still refer.
 * `findReferenced` returns a query for the ids of the latter.
 */
export const currentOrReferencedUsers = (findReferenced: (requested: string, context: Context) => Sql | undefined): Filter => ({
  of: [],
  where([value = ""], context) {
    const found = findReferenced(value, context);
    return found && { sql: `${worksHereSql()} OR user.id IN (${found.sql})`, values: found.values };
  },
});

/** Counts the employees of a department or position. */
export const staffCount: NonNullable<Kind["counts"]>[string] = {
  of: "users",
  where: () => ({ sql: worksHereSql("counted"), values: [] }),
};

/** Lists the employees of a department, position or office, without former ones. `link` is the property that refers to it. */
export const collectStaff =
  (link: "departmentId" | "positionId" | "levelId" | "locationId"): NonNullable<Kind["computedRelations"]>[string] =>
  (response, context, ids) => {
    const condition = `${link} IN (SELECT value FROM json_each(?)) AND ${worksHereSql()} ORDER BY _row`;
    const employees = context.store.find(user, condition, JSON.stringify(ids));
    response.add(context.store.kinds.get(user.kind)!, employees);
    const employeesOf = Map.groupBy(employees, (employee) => employee[link]);
    return new Map(ids.map((id) => [id, (employeesOf.get(id) ?? []).map((employee) => employee.id)]));
  };

/** Condition for employees who can take part in hiring. Users with all permissions can, too. */
export const isRecruiterSql = `roleId IN (SELECT role.id FROM role, json_each(role.permissions) AS held WHERE held.value IN ('recruiter', 'all', 'owner'))`;
