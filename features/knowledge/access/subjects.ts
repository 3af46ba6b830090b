import { accessSubjects, type AccessSubject, type AccessType } from "#common/records/knowledge.ts";
import type { Permission } from "#common/permissions/index.ts";
import { DepartmentsMultiSelectField } from "#features/departments/public.ts";
import { GroupsMultiSelectField } from "#features/groups/public.ts";
import { PositionsMultiSelectField } from "#features/positions/public.ts";
import { UsersMultiSelectField } from "#features/users/public.ts";
import type { Grant } from "../store.ts";

/** An access right of one person, department, position or group. */
export type Entry = { id: string; accessType: AccessType };
export type Access = Record<AccessSubject, Entry[]>;

export const subjects = Object.keys(accessSubjects) as AccessSubject[];

/** Returns the id of the person, department, position or group with the access right. */
export const idOf = (grant: Grant) => grant[accessSubjects[grant.entityType]] ?? "";
export const entriesOf = (grants: Grant[]) =>
  Object.fromEntries(
    subjects.map((subject) => [
      subject,
      grants.filter(({ entityType }) => entityType === subject).map((grant) => ({ id: idOf(grant), accessType: grant.accessType })),
    ]),
  ) as Access;

const listEntries = (access: Access) => subjects.flatMap((entityType) => access[entityType].map((entry) => ({ entityType, ...entry })));

/** Returns what has changed since the dialog opened. */
export function changesIn(before: Access, now: Access) {
  const previousTypes = new Map(listEntries(before).map(({ id, accessType }) => [id, accessType]));
  const currentEntries = listEntries(now);
  const currentIds = new Set(currentEntries.map(({ id }) => id));
  return {
    add: currentEntries.filter(({ id }) => !previousTypes.has(id)),
    change: currentEntries.filter(({ id, accessType }) => previousTypes.has(id) && previousTypes.get(id) !== accessType),
    remove: [...previousTypes.keys()].filter((id) => !currentIds.has(id)),
  };
}

/** Fields to grant access to people, departments, positions and groups. */
export const pickers = [
  { subject: "user", Field: UsersMultiSelectField },
  { subject: "department", Field: DepartmentsMultiSelectField },
  { subject: "position", Field: PositionsMultiSelectField },
  { subject: "group", Field: GroupsMultiSelectField },
] as const satisfies { subject: AccessSubject; Field: unknown }[];

/** Who can read people, departments, positions or groups can also change their access to articles. */
export const readPermission: Record<AccessSubject, Permission> = {
  user: "users.module.read",
  department: "departments.module.read",
  position: "positions.module.read",
  group: "groups.module.read",
};
