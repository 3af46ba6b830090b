import { choice, day, declareRecord, link, text } from "#common/record.ts";
import { dismissalTypes, isDismissed, type User } from "#common/records/user.ts";
import { pick, type Kind } from "../../engine/data/kind.ts";
import type { Store } from "../../engine/data/store.ts";

const employmentFields = {
  hireDate: day(),
  dismissalDate: day({ required: true }),
  dismissalType: choice(dismissalTypes),
  dismissalComment: text({ max: 5000 }),
  departmentId: link("department"),
  positionId: link("position"),
  locationId: link("location"),
  roleId: link("role"),
  timetableId: link("timetable"),
};

/** Employment that ended before the employee was hired again. The employee's record only contains the current one. */
const earlierEmployment = declareRecord("earlierEmployment", { userId: link("user", { required: true }), ...employmentFields });

export const earlierEmploymentKind: Kind = { record: earlierEmployment, read: () => false, indexes: [["userId"]] };

/**
 * Stores the employment of a dismissed person whose record gets another one. If the dismissal is only undone, the stored employment does
 * not count until the hire date is changed to a later day, because forms can send it separately.
 */
export function keepEmployment(store: Store, before: User, after: User): void {
  const { id: userId, status, hireDate, dismissalDate } = before;
  if (!isDismissed(status) || !dismissalDate) return;
  const isReplaced = !isDismissed(after.status) || (after.hireDate !== null && after.hireDate > dismissalDate);
  if (!isReplaced) return;
  // an undone dismissal is part of the employment that ends now
  for (const { id } of store.find(earlierEmployment, "userId = ? AND dismissalDate >= ?", userId, hireDate ?? ""))
    store.remove(earlierEmployment, id);
  store.insert(earlierEmployment, { userId, ...pick(before, Object.keys(employmentFields)), dismissalDate });
}

/**
 * Selects the earlier employments that count, with the columns of `user`. They end before the current one begins, also if the person was
 * hired again on the last day.
 */
export const earlierEmploymentsSql = `SELECT earlier.*, min(earlier.dismissalDate, date(user.hireDate, '-1 day')) AS lastDay
  FROM earlierEmployment AS earlier JOIN user ON user.id = earlier.userId
  WHERE earlier.dismissalDate <= user.hireDate AND coalesce(earlier.hireDate, '') < user.hireDate`;
