import type { Id } from "#common/api.ts";
import { isGrantable, grantsAnyAccess, ownerKeys, recruiterOnlyPermissions } from "#common/permissions/roles.ts";
import { role, type Role } from "#common/records/role.ts";
import { token } from "#common/records/token.ts";
import type { Call, Cause } from "../engine/call.ts";
import { pick, type PermissionRule } from "../engine/data/kind.ts";
import type { Store } from "../engine/data/store.ts";
import type { Person } from "../engine/person.ts";
import { unprocessable, forbidden, invalidFields } from "../engine/httpError.ts";
import { resource, type Resource } from "../engine/resource.ts";

const errorMessages = {
  empty: {
    en: "A role needs at least one permission",
    ua: "Роль повинна мати хоча б один дозвіл",
    ru: "У роли должно быть хотя бы одно разрешение",
  },
  recruiter: {
    en: "Only a recruiter role may hold these permissions",
    ua: "Ці дозволи може мати лише роль рекрутера",
    ru: "Эти разрешения может иметь только роль рекрутера",
  },
  superUser: {
    en: "Only super employees may grant these permissions",
    ua: "Ці дозволи можуть надавати лише суперкористувачі",
    ru: "Эти разрешения могут давать только суперпользователи",
  },
  owner: {
    en: "The role of the owner cannot be deleted",
    ua: "Роль власника не можна видалити",
    ru: "Роль владельца нельзя удалить",
  },
  inUse: {
    en: "Some employees have this role. Give them another one first.",
    ua: "Цю роль мають співробітники. Спочатку надайте їм іншу.",
    ru: "Эта роль есть у сотрудников. Сначала дайте им другую.",
  },
  invited: {
    en: "An open invitation gives this role",
    ua: "Цю роль надає відкрите запрошення",
    ru: "Эту роль дает открытое приглашение",
  },
  defaultRole: {
    en: "New employees get this role. Choose another one for them in the settings first.",
    ua: "Цю роль отримують нові співробітники. Спочатку виберіть для них іншу в налаштуваннях.",
    ru: "Эту роль получают новые сотрудники. Сначала выберите для них другую в настройках.",
  },
};

const isDefaultRole = (store: Store, id: Id) =>
  store.first("SELECT 1 FROM setting WHERE key = 'users.defaultRoleId' AND value = ?", id) !== undefined;

/** A new role is checked as it was sent, so its permissions may have any type. */
const hasPermission = ({ permissions }: Partial<Role>, key: string) => Array.isArray(permissions) && permissions.includes(key);

const isOwnerRole = (record: Partial<Role>) => hasPermission(record, "owner");

/** Only the name of the owner's role can be changed. */
const unlessOwner: PermissionRule<typeof role> = (_, record) => !isOwnerRole(record);

/** Only users with all permissions can change a role that has them too. The owner's role is an exception, since only its name can change. */
const canWrite: PermissionRule<typeof role> = (person, record) => {
  const hasFullAccess = hasPermission(record, "all") && !isOwnerRole(record);
  return person.can(hasFullAccess ? "all" : "roles.module.write");
};

/** Adds the permission "all" to owner roles of older companies, because the client checks it. */
function completeOwners(store: Store): undefined {
  for (const { id, permissions } of store.find(role, "true"))
    if (permissions.includes("owner") && !permissions.includes("all")) store.update(role, id, { permissions: ownerKeys });
}

function readPermissions(sent: unknown): string[] {
  if (!Array.isArray(sent) || !sent.every((key) => typeof key === "string")) throw invalidFields({ permissions: "list" });
  return [...new Set(sent.map((key) => key.trim()).filter(Boolean))];
}

/** Returns the permissions that need not be granted again. A role that no longer belongs to recruiters does not retain theirs. */
function retainedPermissions(before: readonly string[], keys: string[]): readonly string[] {
  const isStillRecruiter = keys.includes("recruiter") || !before.includes("recruiter");
  return isStillRecruiter ? before : before.filter((key) => !recruiterOnlyPermissions.includes(key));
}

/** Each change sends the whole list, so only permissions that the role did not have count as granted. */
const check: Resource<typeof role>["check"] = ({ person, store }, { values }, record) => {
  if (values.permissions === undefined) return;
  const keys = readPermissions(values.permissions);
  values.permissions = keys;
  if (!grantsAnyAccess(keys)) throw invalidFields({ permissions: errorMessages.empty });

  const before = record?.permissions ?? [];
  // an invitation grants the default role, so with full access in it, only users with full access could invite people
  const gainsFullAccess = keys.includes("all") && !before.includes("all");
  if (record && gainsFullAccess && isDefaultRole(store, record.id)) throw invalidFields({ permissions: errorMessages.defaultRole });
  const retained = retainedPermissions(before, keys);
  const rejected = keys.filter((key) => !retained.includes(key) && !isGrantable(key, keys, person.can("all")));
  if (rejected.some((key) => !recruiterOnlyPermissions.includes(key))) throw forbidden(errorMessages.superUser);
  if (rejected.length > 0) throw invalidFields({ permissions: errorMessages.recruiter });
};

const holdersOf = (store: Store, id: Id) => store.all<{ id: Id }>("SELECT id FROM user WHERE roleId = ?", id).map((holder) => holder.id);

function checkRemoval(call: Call, record: Role): void {
  const { store, service } = call;
  const now = service.clock.now().toISOString();
  const invitations = "type = 'invitation' AND (expiry IS NULL OR expiry > ?) AND payload ->> 'roleId' = ?";
  if (isOwnerRole(record)) throw forbidden(errorMessages.owner);
  if (holdersOf(store, record.id).length > 0) throw unprocessable(errorMessages.inUse);
  if (store.find(token, invitations, now, record.id).length > 0) throw unprocessable(errorMessages.invited);
  if (isDefaultRole(store, record.id)) throw unprocessable(errorMessages.defaultRole);
}

/** Users with the role are notified even if the change took away their permission to read roles. */
function broadcastRole({ service, tenant, page }: Cause, id: Id): void {
  const holders = new Set(holdersOf(tenant.store, id));
  const isAffected = (person: Person) => person.can("roles.module.read") || holders.has(person.id);
  // thousands of users may have the role, but each page needs only its own user
  const payload = (person: Person) => ({ data: { id, userIds: holders.has(person.id) ? [person.id] : [] } });
  service.events.send(tenant, "roles:item.update", payload, isAffected, page);
}

/** Permissions that everybody can see in all roles, since pickers and menus check them. */
const publicPermissions = ["owner", "all", "recruiter"];

export const roles = resource({
  path: "/roles",
  record: role,
  permissions: { read: "roles.module.read", write: canWrite },
  properties: { note: { write: unlessOwner }, permissions: { write: unlessOwner } },
  // runs once for each company
  defaultRecords: { "what owners may": completeOwners },
  toPublic: (record) => ({ ...pick(record, ["id", "name"]), permissions: publicPermissions.filter((key) => hasPermission(record, key)) }),
  orderBy: ["name", "created_at", "updated_at"],
  filters: {
    withoutOwner: {
      of: [],
      where: ([value]) =>
        value === "true" ? { sql: "NOT EXISTS (SELECT 1 FROM json_each(permissions) WHERE value = 'owner')", values: [] } : undefined,
    },
  },
  check,
  checkRemoval,
  event: broadcastRole,
});
