import { calculated, declareRecord, link, many, text, type RecordOf } from "../record.ts";

/** A part of the company, below another one or at the top. */
export const department = declareRecord(
  "department",
  {
    name: text({ required: true, max: 190, folded: true }),
    note: text({ max: 5000 }),
    headUserId: link("user"),
    parentId: link("department"),
  },
  { users: many("user", "departmentId") },
  // the count of vacancies comes from the feature that has them
  calculated<{ usersCount: number; vacanciesCount?: number }>(),
);

export type Department = RecordOf<typeof department>;
