/*
 * Builds the `positions` dictionary, adding a staff count and the users linked by `positionId`.
 */
import { position } from "#common/records/position.ts";
import { dictionary } from "../engine/dictionary.ts";
import { collectStaff, staffCount } from "./users/public.ts";

export const positions = dictionary("positions", position, {
  counts: { usersCount: staffCount },
  computedRelations: { users: collectStaff("positionId") },
});
