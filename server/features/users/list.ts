import { isDismissed, userStatuses, type user } from "#common/records/user.ts";
import { dayOf } from "../../engine/calendar.ts";
import type { Call } from "../../engine/call.ts";
import { fold } from "../../engine/data/fold.ts";
import { allows } from "../../engine/data/kind.ts";
import type { ListResult, ListRequest } from "../../engine/data/list.ts";
import { recurringIn, linkedTo, oneOf, type Filter } from "../../engine/filters.ts";
import { listFor } from "../../engine/records.ts";
import type { Resource } from "../../engine/resource.ts";
import { searchedText, speaksLanguage } from "../people/public.ts";
import { isRecruiterSql, worksHereSql } from "./staff.ts";
import { userKind } from "./kind.ts";
import { officeOf, userProperties } from "./permissions.ts";

const whenTrue = (condition: string): Filter => ({
  of: [],
  where: ([value]) => (value === "true" ? { sql: condition, values: [] } : undefined),
});

/** Record without an id, which permission rules treat as that of another employee. */
const anotherEmployee = {};

/**
 * Restricts a filter by properties that not everybody may read. It is ignored if the user may not read them, and finds only people of the
 * user's office if the user may read them only there.
 */
export const byReadable = ({ of, where, ...filter }: Filter): Filter => ({
  ...filter,
  of: [],
  where(values, context, record) {
    const { person, store } = context;
    const canRead = (path: string) => allows(userProperties[path.split(".")[0]!]?.read, person, anotherEmployee, store);
    const condition = person.can("users.module.read") && of.every(canRead) ? where(values, context, record) : undefined;
    if (!condition || person.can("users.location.other.read")) return condition;
    const office = officeOf(store, person.id) ?? null;
    return { sql: `(${condition.sql}) AND (locationId IS NULL OR locationId = ?)`, values: [...condition.values, office] };
  },
});

const testPeriod: Filter = {
  of: ["testPeriod", "hireDate"],
  where([value], { store, now }) {
    if (value !== "onTestPeriod" && value !== "notOnTestPeriod") return undefined;
    const isOnTestPeriod = "(testPeriod IS NOT NULL AND testPeriod >= ? AND (hireDate IS NULL OR testPeriod >= hireDate))";
    return { sql: value === "onTestPeriod" ? isOnTestPeriod : `NOT ${isOnTestPeriod}`, values: [dayOf(store, now)] };
  },
};

export const listedUsers: Resource<typeof user> = {
  ...userKind,
  filters: {
    departmentIds: oneOf("departmentId"),
    positionIds: oneOf("positionId"),
    roleIds: byReadable(oneOf("roleId")),
    levelIds: byReadable(oneOf("levelId")),
    // the second argument is the requested value for employees without an employment type or office
    employmentIds: byReadable(oneOf("employmentId", "not-selected")),
    locationIds: byReadable(oneOf("locationId", "NULL")),
    languageIds: byReadable(speaksLanguage),
    skillIds: byReadable(linkedTo("skills.skill")),
    tagIds: byReadable(linkedTo("tags")),
    contactType: byReadable(linkedTo("contacts.type")),
    testPeriod: byReadable(testPeriod),
    ids: oneOf("id"),
    status: { ...oneOf("status"), defaultValues: userStatuses.filter((status) => !isDismissed(status)) },
    country: byReadable(oneOf("country")),
    usersWithoutDepartment: whenTrue("departmentId IS NULL"),
    candidateId: byReadable(oneOf("candidateId")),
    dismissalDate: oneOf("dismissalDate"),
    todayBirthDate: byReadable(recurringIn("birthDate")),
    anniversary: byReadable(recurringIn("hireDate")),
    recruiter: whenTrue(isRecruiterSql),
  },
  // without this permission, lists contain no former employees, although other records still name them
  visible: ({ person }) =>
    person.can("users.information.dismissed.other.read") ? undefined : { sql: `${worksHereSql()} OR id = ?`, values: [person.id] },
};

/** Searches employees by name or, if no name matches, by department or position: "R&D". */
export function findEmployees(call: Call, overrides: Partial<ListRequest> = {}): ListResult {
  const found = listFor(call, listedUsers, { search: searchedText(call), ...overrides });
  const text = fold((call.query.text("search") ?? "").trim());
  if (found.total > 0 || !text) return found;
  const byUnit = { sql: `instr("department.name", ?) OR instr("position.name", ?)`, values: [text, text] };
  return listFor(call, listedUsers, { ...overrides, search: undefined, conditions: [byUnit] });
}
