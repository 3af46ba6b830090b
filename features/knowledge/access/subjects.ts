import { accessSubjects, type AccessSubject, type AccessType } from "#common/records/knowledge.ts";
import type { Permission } from "#common/permissions/index.ts";
import { DepartmentsMultiSelectField } from "#features/departments/public.ts";
import { GroupsMultiSelectField } from "#features/groups/public.ts";
import { PositionsMultiSelectField } from "#features/positions/public.ts";
import { UsersMultiSelectField } from "#features/users/public.ts";
import type { Grant } from "../store.ts";

/** An access right of one person, department or position. */
export type Entry = { id: string; accessType: AccessType };
export type Access = Record<AccessSubject, Entry[]>;

export const subjects = Object.keys(accessSubjects) as AccessSubject[];

export const idOf = (grant: Grant) => grant[accessSubjects[grant.entityType]] ?? "";
export const entriesOf = (grants: Grant[]) =>
  Object.fromEntries(
    subjects.map((subject) => [
      subject,
      grants.filter(({ entityType }) => entityType === subject).map((grant) => ({ id: idOf(grant), accessType: grant.accessType })),
    ]),
  ) as Access;

/** Returns what has changed since the dialog opened. */
export function changesIn(before: Access, now: Access) {
  const [previousEntries, currentEntries] = [before, now].map((access) =>
    subjects.flatMap((entityType) => access[entityType].map((one) => ({ entityType, ...one }))),
  );
  const previousTypes = new Map(previousEntries!.map(({ id, accessType }) => [id, accessType]));
  return {
    add: currentEntries!.filter(({ id }) => !previousTypes.has(id)),
    change: currentEntries!.filter(({ id, accessType }) => previousTypes.has(id) && previousTypes.get(id) !== accessType),
    remove: previousEntries!.flatMap(({ id }) => (currentEntries!.some((one) => one.id === id) ? [] : id)),
  };
}

/** Fields to add each type, with the permissions that they need. */
export const pickers = [
  { subject: "user", permission: "users.module.read", Field: UsersMultiSelectField },
  { subject: "department", permission: "departments.module.read", Field: DepartmentsMultiSelectField },
  { subject: "position", permission: "positions.module.read", Field: PositionsMultiSelectField },
  { subject: "group", permission: "groups.module.read", Field: GroupsMultiSelectField },
] as const satisfies { subject: AccessSubject; permission: Permission; Field: unknown }[];

/** Users who may see records of a type may also change their access. */
export const readPermission: Record<AccessSubject, Permission> = {
  user: "users.module.read",
  department: "departments.module.read",
  position: "positions.module.read",
  group: "groups.module.read",
};
