import { candidateSections } from "#common/permissions/candidateSections.ts";
import { canRead, canWrite, writeKeys, type RecordSection } from "#common/permissions/recordSections.ts";
import { outranks } from "#common/permissions/roles.ts";
import { userSections } from "#common/permissions/userSections.ts";
import { isDismissed, type User } from "#common/records/user.ts";
import type { Kind, PermissionRule } from "../../engine/data/kind.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Person } from "../../engine/person.ts";

/** Returns an employee's office. */
export const officeOf = (store: Store, id: string) =>
  store.remember(
    `office of ${id}`,
    () => store.first<{ locationId: string | null }>("SELECT locationId FROM user WHERE id = ?", id)?.locationId,
  );

/** Checks whether an office is a different one from the person's own. */
const isOtherOffice = (person: Person, locationId: unknown, store: Store) => !!locationId && locationId !== officeOf(store, person.id);

/** Checks whether a person may assign employees to an office and edit those in it. */
export const canEditInOffice = (person: Person, locationId: unknown, store: Store) =>
  person.can("users.location.other.write") || !isOtherOffice(person, locationId, store);

/** Checks whether a person must not change their own office, because they can edit only its records and could edit others after a move. */
export const isBoundToOffice = (person: Person): boolean =>
  (!person.can("users.location.other.write") && person.canAny(writeKeys(userSections))) ||
  (!person.can("candidates.location.other.write") && person.canAny(writeKeys(candidateSections)));

/** Checks whether a person can read an employee's whole record. Others are known by name only. */
export function canReadUser(person: Person, { id, locationId, status }: Partial<User>, store: Store): boolean {
  if (person.id === id) return true;
  if (!person.can("users.module.read")) return false;
  if (isDismissed(status) && !person.can("users.information.dismissed.other.read")) return false;
  if (person.can("users.location.other.read")) return true;
  // without an id the question is whether the person can read all employees, also those in other offices
  return id !== undefined && !isOtherOffice(person, locationId, store);
}

/** Checks whether a person can change anything in an employee's record. Each part has its own permission. */
export const canChangeUser = (person: Person, record: Partial<User>, store: Store): boolean =>
  person.id === record.id || (canReadUser(person, record, store) && canEditInOffice(person, record.locationId, store));

/** Returns the permissions of each property, from those of the record's sections. */
export const permissionsByProperty = (sections: readonly RecordSection[]): NonNullable<Kind["properties"]> =>
  Object.fromEntries(
    sections.flatMap((section) => {
      const ruleFor =
        (isAllowed: typeof canRead): PermissionRule =>
        (person, { id }) =>
          isAllowed(section, person.id === id, (keys) => person.canAny(keys));
      const permissions = { read: ruleFor(canRead), write: ruleFor(canWrite) };
      return section.properties.map((property) => [property, permissions]);
    }),
  );

/** Checks whether a role has the permission "all" or "owner", which restricts who may assign it. */
export const isRoleOf = (key: "all" | "owner", store: Store, id: unknown): boolean =>
  store
    .remember(`roles with "${key}"`, () =>
      store
        .all<{ id: string }>("SELECT role.id FROM role, json_each(permissions) AS held WHERE held.value = ?", key)
        .map((role) => role.id),
    )
    .includes(id as string);

/** Checks whether a role has all permissions while the person does not. */
export const isRoleAbove = (person: Person, roleId: unknown, store: Store) =>
  outranks(
    (["all", "owner"] as const).filter((key) => isRoleOf(key, store, roleId)),
    person.permissions,
  );

/** The owner's role is transferred separately, and only a user with all permissions can assign a role that has them. */
export const canAssignRole = (person: Person, roleId: unknown, store: Store) =>
  !isRoleOf("owner", store, roleId) && !isRoleAbove(person, roleId, store);

const properties = permissionsByProperty(userSections);
type Rule = Exclude<PermissionRule, string | undefined>;
const [readRole, writeRole, writeStatus, writeCandidate] = [
  properties.roleId!.read,
  properties.roleId!.write,
  properties.status!.write,
  properties.candidateId!.write,
] as Rule[];

/** Returns the permissions of a property that users who may add employees can set in new records. */
const orWhenCreating = (property: string) => {
  const { read, write } = properties[property]!;
  const rule: Rule = (person, record, store) => (!record.id && person.can("users.module.write")) || (write as Rule)(person, record, store);
  return [property, { read, write: rule }];
};

export const userProperties = {
  ...properties,
  ...Object.fromEntries(["firstName", "lastName", "middleName", "email"].map(orWhenCreating)),
  roleId: {
    // everybody may know the owner
    read: (person: Person, record: Partial<User>, store: Store) =>
      readRole!(person, record, store) || isRoleOf("owner", store, record.roleId),
    // users cannot take away a role that they could not assign
    write: (person: Person, record: Partial<User>, store: Store) =>
      writeRole!(person, record, store) && (!record.id || canAssignRole(person, record.roleId, store)),
  },
  // only users who may see candidates can link one to an employee
  candidateId: {
    ...properties.candidateId,
    write: (person: Person, record: Partial<User>, store: Store) =>
      person.can("candidates.information.main.read") && writeCandidate!(person, record, store),
  },
  status: {
    ...properties.status,
    write: (person: Person, record: Partial<User>, store: Store) =>
      writeStatus!(person, record, store) && !(record.id && isRoleOf("owner", store, record.roleId)),
  },
} satisfies Kind["properties"];
