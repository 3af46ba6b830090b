import type { Kind } from "../engine/data/kind.ts";

/** The same as `hasLeft` for lists and counts, the other way round. */
export const worksHere = (person = "user") => `${person}.status <> 'archived'`;

/** How many people are in a department, or hold a position. */
export const staffCount: NonNullable<Kind["counts"]>[string] = {
  of: "users",
  where: () => ({ sql: worksHere("counted"), values: [] }),
};
