import { currentStatuses } from "#common/records/user.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Kind } from "../../engine/data/kind.ts";
import type { Filter } from "../../engine/filters.ts";

/** Does the opposite of `isDismissed`, for lists and counts. */
export const worksHere = (person = "user") => `${person}.status <> 'archived'`;

/** Does the same as `isCurrentEmployee` for a column of ids. */
export const isPresentSql = (userId: string) =>
  `(SELECT status FROM user WHERE user.id = ${userId}) IN (${currentStatuses.map((status) => `'${status}'`).join()})`;

/**
 * Filters by current employees, and by former ones who are still referred to: a query returns their ids for the requested value. Lists use
 * it to offer these people as filters.
 */
export const currentOrReferenced = (findReferenced: (requested: string, context: Context) => Sql | undefined): Filter => ({
  of: [],
  where([value = ""], context) {
    const found = findReferenced(value, context);
    return found && { sql: `${worksHere()} OR user.id IN (${found.sql})`, values: found.values };
  },
});

/** Counts the employees of a department or position. */
export const staffCount: NonNullable<Kind["counts"]>[string] = {
  of: "users",
  where: () => ({ sql: worksHere("counted"), values: [] }),
};

/** Users with all permissions can take part in hiring too. */
export const recruiters = `roleId IN (SELECT role.id FROM role, json_each(role.permissions) AS held WHERE held.value IN ('recruiter', 'all', 'owner'))`;
