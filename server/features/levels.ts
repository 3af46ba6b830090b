/*
 * Builds the levels dictionary from its record and a relation to staff.
 */
import { level } from "#common/records/level.ts";
import { dictionary } from "../engine/dictionary.ts";
import { collectStaff } from "./users/public.ts";

/**
 * `users` is computed through `levelId`, not set on insertion.
 */
export const levels = dictionary("levels", level, {
  orderBy: ["ordering"],
  isReorderable: true,
  event: false,
  computedRelations: { users: collectStaff("levelId") },
});
