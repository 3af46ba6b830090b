/*
 * Declares the level record, whose users are found through their own `levelId`, so no user ids are
 * among its fields.
 */
import { declareRecord, many, number, text, type RecordOf } from "../record.ts";

/** Seniority level, sorted by `ordering` descending. */
export const level = declareRecord(
  "level",
  {
    name: text({ required: true, max: 190, folded: true }),
    note: text({ max: 5000 }),
    ordering: number({ integer: true }),
  },
  { users: many("user", "levelId") },
);

export type Level = RecordOf<typeof level>;
