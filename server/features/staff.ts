import type { Kind } from "../engine/data/kind.ts";

/** How many people are in a department, or hold a position. Whoever left does not count. */
export const staffCount: NonNullable<Kind["counts"]>[string] = {
  of: "users",
  where: () => ({ sql: "counted.status <> 'archived'", values: [] }),
};
