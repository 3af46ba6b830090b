import { declareRecord, many, number, text, type RecordOf } from "../record.ts";

/** How far somebody has come in a position. The company puts the levels in order, the highest number first. */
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
