import { choice, day, declareRecord, flag, link, text, type RecordOf } from "../record.ts";

export const userStatuses = ["active", "inactive", "invited", "blocked", "archived"] as const;
export type UserStatus = (typeof userStatuses)[number];

/** An employee of the company. */
export const user = declareRecord("user", {
  firstName: text({ required: true, max: 190, folded: true }),
  lastName: text({ required: true, max: 190, folded: true }),
  middleName: text({ max: 190, folded: true }),
  email: text({ required: true, max: 73, format: "email", folded: true }),
  phone: text({ max: 190 }),
  avatar: text({ max: 190 }),
  status: choice(userStatuses, { required: true, default: "active" }),
  hireDate: day(),
  timezone: text({ max: 190 }),
  isTmpPassword: flag(),
  positionId: link("position"),
  roleId: link("role"),
});

export type User = RecordOf<typeof user>;
