import { presentStatuses } from "#common/records/user.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { Kind } from "../../engine/data/kind.ts";
import type { Filter } from "../../engine/filters.ts";

/** The same as `hasLeft` for lists and counts, the other way round. */
export const worksHere = (person = "user") => `${person}.status <> 'archived'`;

/** The same as `isPresent` for whomever a column names. */
export const isPresent = (userId: string) =>
  `(SELECT status FROM user WHERE user.id = ${userId}) IN (${presentStatuses.map((status) => `'${status}'`).join()})`;

/**
 * Narrows the list to who works here, and to those who left but are among the holders of something: a query for their ids,
 * for what was asked. Lists of such things offer them to narrow by.
 */
export const hereOrAmong = (holders: (asked: string, context: Context) => Sql | undefined): Filter => ({
  of: [],
  where([asked = ""], context) {
    const found = holders(asked, context);
    return found && { sql: `${worksHere()} OR user.id IN (${found.sql})`, values: found.values };
  },
});

/** How many people are in a department, or hold a position. */
export const staffCount: NonNullable<Kind["counts"]>[string] = {
  of: "users",
  where: () => ({ sql: worksHere("counted"), values: [] }),
};

/** Whoever holds all keys takes part in hiring too. */
export const recruiters = `roleId IN (SELECT role.id FROM role, json_each(role.permissions) AS held WHERE held.value IN ('recruiter', 'all', 'owner'))`;
