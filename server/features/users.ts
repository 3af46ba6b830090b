import { user, type User } from "#common/records/user.ts";
import { usersChildren, usersContact, usersEducation, usersPortfolio, usersSkill } from "#common/records/userRows.ts";
import { signedIn, type Cause } from "../engine/call.ts";
import { fold } from "../engine/data/fold.ts";
import { pick, type Kind } from "../engine/data/kind.ts";
import type { Store } from "../engine/data/store.ts";
import type { Feature } from "../engine/feature.ts";
import { oneOf } from "../engine/filters.ts";
import { answerList, answerOne } from "../engine/records.ts";
import { each, type Resource } from "../engine/resource.ts";
import { usersFieldValues } from "./fieldValues.ts";
import { mayReadUser, userMembers } from "./userRights.ts";

/** What everybody sees of a colleague: enough for a card with a name and a face. */
const card = [
  "id",
  "firstName",
  "middleName",
  "lastName",
  "avatar",
  "status",
  "positionId",
  "departmentId",
  "createdAt",
  "updatedAt",
  "readonly",
];

export const userKind: Kind = {
  record: user,
  read: mayReadUser,
  members: userMembers,
  derive: (record, { person, store }) => ({ readonly: !mayReadUser(person, record, store) }),
  reduce: (record) => pick(record, card),
  asked: { contacts: "contacts", portfolios: "portfolios", educations: "educations", children: "children", skills: "skillsRanges" },
  gathers: { fieldsValues: usersFieldValues.gather },
  sorts: {
    ...each(["firstName", "lastName", "middleName", "email", "status", "createdAt", "updatedAt"]),
    lastFirstMiddle: ["lastName", "firstName", "middleName"],
    firstMiddleLast: ["firstName", "middleName", "lastName"],
  },
};

/** Whoever holds all keys takes part in hiring too. */
const recruiters = `roleId IN (SELECT role.id FROM role, json_each(role.permissions) AS held WHERE held.value IN ('recruiter', 'all', 'owner'))`;

const listed: Resource = {
  ...userKind,
  filters: {
    ids: oneOf("id"),
    status: oneOf("status"),
    departmentIds: oneOf("departmentId"),
    usersWithoutDepartment: {
      of: ["departmentId"],
      where: ([asked]) => (asked === "true" ? { sql: "departmentId IS NULL", values: [] } : undefined),
    },
    dismissalDate: oneOf("dismissalDate"),
    recruiter: { of: [], where: ([asked]) => (asked === "true" ? { sql: recruiters, values: [] } : undefined) },
  },
  // whoever left is still named where they did something, but no longer offered
  visible: ({ person }) =>
    person.may("users.information.dismissed.other.read") ? undefined : { sql: "status <> 'archived' OR id = ?", values: [person.id] },
};

export function userByEmail(store: Store, email: string): User | undefined {
  const wanted = email.trim().toLowerCase();
  return store.find(user, "email_key = ?", fold(wanted)).find((found) => found.email.toLowerCase() === wanted);
}

/** Tells the pages of those who may read the employee, the person's own other ones among them. */
export function announceUser({ service, tenant, page }: Cause, id: string): void {
  const { store } = tenant;
  const changed = store.get(user, id);
  if (changed) service.events.send(tenant, "users:common.update", { data: { id } }, (person) => mayReadUser(person, changed, store), page);
}

export const users: Feature = {
  kinds: [
    userKind,
    { record: usersContact },
    { record: usersPortfolio },
    { record: usersEducation },
    { record: usersChildren, brings: ["gender"] },
    { record: usersSkill, brings: ["skill", "range"] },
  ],
  routes: [
    signedIn("GET", "/users/common", (call) => answerList(call, listed)),
    signedIn("GET", "/users/common/:id", (call) => answerOne(call, userKind, call.params.id!)),
  ],
};
