/*
 * Declares the position record, which users refer to by `positionId`; `usersCount` is a calculated
 * value, not a declared field.
 */
import { calculated, declareRecord, many, text, type RecordOf } from "../record.ts";

export const position = declareRecord(
  "position",
  {
    name: text({ required: true, max: 190, folded: true }),
    note: text({ max: 5000 }),
  },
  { users: many("user", "positionId") },
  calculated<{ usersCount: number }>(),
);

export type Position = RecordOf<typeof position>;
