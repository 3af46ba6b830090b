import { user, type User } from "#common/records/user.ts";
import { readValue } from "#common/values.ts";
import type { Cause } from "../../engine/call.ts";
import { findByEmail } from "../../engine/data/findByEmail.ts";
import { pick, type Kind } from "../../engine/data/kind.ts";
import { byNextDate } from "../../engine/data/order.ts";
import type { Store } from "../../engine/data/store.ts";
import { sortsBy } from "../../engine/resource.ts";
import { usersFieldValues } from "../fields/public.ts";
import { ownDay } from "./days.ts";
import { isRoleOf, canReadUser, userProperties } from "./permissions.ts";

/** Properties that everybody sees of a colleague: enough for a card with name and photo. */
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

const byName = ["firstName", "middleName", "lastName"];

export const userKind: Kind<typeof user> = {
  record: user,
  idLinks: ["candidateId"],
  read: canReadUser,
  properties: userProperties,
  hidesUnlisted: true,
  derive: (record, { person, store }) => ({ readonly: !canReadUser(person, record, store) }),
  toPublic: (record, { person, store }) =>
    pick(record, [
      ...card,
      // everybody may know who the owner is, since menus and forms depend on it
      ...(isRoleOf("owner", store, record.roleId) ? ["roleId"] : []),
      // the days of leave are calculated from the working hours and the office's holidays
      ...(person.can("leaves.requests.other.write") ? ["timetableId", "locationId"] : []),
    ]),
  // colleagues are shown with their positions
  included: ["position"],
  // relations named here are included only on request
  requestNames: { contacts: "contacts", portfolios: "portfolios", educations: "educations", children: "children", skills: "skillsRanges" },
  computedRelations: { fieldsValues: usersFieldValues.collect },
  // departments and positions count their employees
  indexes: [
    ["departmentId", "status"],
    ["positionId", "status"],
  ],
  sorts: {
    ...sortsBy(["lastName", "middleName", "email", "status", "createdAt", "updatedAt"]),
    lastFirstMiddle: ["lastName", "firstName", "middleName"],
    firstMiddleLast: byName,
    // continues with the other names, since many people share a first name
    firstName: byName,
    role: ["role.name", "lastName"],
    department: ["department.name", "lastName"],
    position: ["position.name", "lastName"],
    // a range is sorted by its lower amount
    salary: [{ of: "salary", value: () => ({ sql: "CAST(salary AS INTEGER)", values: [] }) }],
    age: ["-birthDate"],
    tenure: ["-hireDate"],
    birthDate: [byNextDate("birthDate", ownDay)],
    anniversary: [byNextDate("hireDate", ownDay)],
  },
};

/** Normalizes an e-mail address. Returns undefined if it is invalid. */
export function normalizeEmail(sent: unknown): string | undefined {
  const result = readValue(user.fields.email, sent);
  return result.error ? undefined : (result.value as string);
}

export const userByEmail = (store: Store, email: string): User | undefined => findByEmail(store, user, email)[0];

/** Notifies the pages of users who may read the employee, including the employee's own. */
export function broadcastUser({ service, tenant, page }: Cause, id: string): void {
  const { store } = tenant;
  const changed = store.get(user, id);
  if (changed) service.events.send(tenant, "users:common.update", { data: { id } }, (person) => canReadUser(person, changed, store), page);
}

/** Notifies only the employees' own pages. */
export const broadcastToThemselves = ({ service, tenant }: Cause, ids: ReadonlySet<string>): void =>
  service.events.sendEach(tenant, "users:common.update", (id) => (ids.has(id) ? { data: { id } } : undefined));

const maxBroadcasts = 25;

/** Broadcasts changes of several employees. If there are many, it notifies each employee only about their own record. */
export function broadcastUsers(cause: Cause, ids: Iterable<string>): void {
  const changed = new Set(ids);
  if (changed.size > maxBroadcasts) broadcastToThemselves(cause, changed);
  else for (const id of changed) broadcastUser(cause, id);
}
