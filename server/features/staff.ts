import type { Kind } from "../engine/data/kind.ts";

/** The same as `hasLeft` for lists and counts, the other way round. */
export const worksHere = (person = "user") => `${person}.status <> 'archived'`;

/** How many people are in a department, or hold a position. */
export const staffCount: NonNullable<Kind["counts"]>[string] = {
  of: "users",
  where: () => ({ sql: worksHere("counted"), values: [] }),
};

/** Whoever holds all keys takes part in hiring too. */
export const recruiters = `roleId IN (SELECT role.id FROM role, json_each(role.permissions) AS held WHERE held.value IN ('recruiter', 'all', 'owner'))`;
