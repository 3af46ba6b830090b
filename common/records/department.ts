import { calculated, declareRecord, link, many, text, type RecordOf } from "../record.ts";

/** Department, optionally below another one. */
export const department = declareRecord(
  "department",
  {
    name: text({ required: true, max: 190, folded: true }),
    note: text({ max: 5000 }),
    headUserId: link("user"),
    parentId: link("department"),
  },
  { users: many("user", "departmentId") },
  // The vacancies feature supplies the count of vacancies.
  calculated<{ usersCount: number; vacanciesCount?: number }>(),
);

export type Department = RecordOf<typeof department>;
