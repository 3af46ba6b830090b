import type { Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import { file, fileDirectory, type FileDirectory, type StoredFile } from "#common/records/file.ts";
import { user } from "#common/records/user.ts";
import type { Call } from "../../engine/call.ts";
import { contextOf, type Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import { isAttached, isOnlyInRestrictedTexts, canReadThroughRecords, canWriteThroughRecords } from "../../engine/data/files.ts";
import { canReadRecord, type Kind } from "../../engine/data/kind.ts";
import { loadVisible } from "../../engine/data/load.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Stored } from "../../engine/data/table.ts";
import type { Person } from "../../engine/person.ts";
import { forbidden, notFound } from "../../engine/httpError.ts";
import { sortsBy, type Resource } from "../../engine/resource.ts";
import { filesAboutUser } from "../comments/public.ts";

const isOwn = (person: Person, { createdById }: Partial<StoredFile | FileDirectory>) => createdById === person.id;

/** Checks for a file in another user's personal section, which is hidden regardless of permissions. */
const isPersonalOfOther = (person: Person, record: Partial<StoredFile | FileDirectory>) =>
  record.location === "personal" && !isOwn(person, record);

/**
 * Checks whether the user can access a file because they uploaded it. Uploads end as such when they are attached to a record, because the
 * permission for the record then decides, also after its deletion.
 */
const isOwnUpload = (person: Person, record: Partial<StoredFile>, store: Store): boolean =>
  isOwn(person, record) &&
  (record.assignment === "direct" || (!record.wasInDeletedRecord && record.id !== undefined && !isAttached(store, record.id)));

/**
 * Selects files that general permissions do not include: images of closed articles, also after their removal, and attachments of comments
 * about the user. Never selects files of the file manager.
 */
export function restrictedFiles(context: Context): Sql {
  const [texts, about] = [isOnlyInRestrictedTexts(context), filesAboutUser(context)];
  return {
    sql: `(assignment = 'file' AND ((${texts.sql}) OR ${about.sql}))`,
    values: [...texts.values, ...about.values],
  };
}

function isPermittedByKey(key: Permission, person: Person, { id }: Partial<StoredFile>, store: Store): boolean {
  if (!person.can(key)) return false;
  // Without an id, this is the permission for files in general.
  if (id === undefined) return true;
  const { sql, values } = restrictedFiles(contextOf(store, person));
  return store.find(file, `id = ? AND ${sql}`, id, ...values).length === 0;
}

/** Checks whether the user can read a file, directly or through a record that contains it. Everybody can read avatars and posters. */
export const canRead = (person: Person, record: Partial<StoredFile>, store: Store): boolean =>
  !isPersonalOfOther(person, record) &&
  (record.assignment === "avatar" ||
    record.assignment === "poster" ||
    isOwnUpload(person, record, store) ||
    isPermittedByKey("files.module.read", person, record, store) ||
    (record.id !== undefined && canReadThroughRecords(person, record.id, store)));

export function canWrite(person: Person, record: Partial<StoredFile>, store: Store): boolean {
  const { id, assignment } = record;
  if (isPersonalOfOther(person, record)) return false;
  if (isPermittedByKey("files.module.write", person, record, store)) return true;
  // Attached files can be changed by users who can change the records, except for files of the file manager.
  if (id !== undefined && assignment !== "direct" && isAttached(store, id)) return canWriteThroughRecords(person, id, store);
  return isOwnUpload(person, record, store);
}

const withoutPersonalOfOthers = ({ person }: Context): Sql => ({ sql: "location = 'home' OR createdById = ?", values: [person.id] });

/** Personal files are deleted with their owner. */
const deletedWith = { user: "location = 'personal' AND createdById = ?" };

/** Stores which employee a deleted candidate's files are about. */
function keepSubject(store: Store, candidate: Id): void {
  const [employee] = store.find(user, "candidateId = ?", candidate);
  if (employee) store.run("UPDATE file SET formerSubjectId = ? WHERE formerSubjectId = ?", employee.id, candidate);
}

/** Files as displayed on records, without the trash. */
export const fileKind: Resource<typeof file> = {
  record: file,
  read: canRead,
  write: canWrite,
  deletedWith,
  beforeDeletionOf: { candidate: keepSubject },
  event: "files:item.update",
  visible(context) {
    const { sql, values } = withoutPersonalOfOthers(context);
    return { sql: `trashedAt IS NULL AND (${sql})`, values };
  },
  derive: () => ({ formerTextId: undefined, formerSubjectId: undefined }),
  // only needed by `canRead`, for which `derive` would remove it too early
  properties: { wasInDeletedRecord: { read: () => false, write: () => false } },
  included: ["createdBy"],
  sorts: sortsBy(["name", "createdAt", "updatedAt", "size"]),
};

/** Files including the trash. */
export const fileKindWithTrash: typeof fileKind = { ...fileKind, visible: withoutPersonalOfOthers };

export const directoryKind: Resource<typeof fileDirectory> = {
  record: fileDirectory,
  deletedWith,
  sorts: sortsBy(["name", "createdAt", "updatedAt"]),
  read: (person, record) => isOwn(person, record) || (!isPersonalOfOther(person, record) && person.can("files.module.read")),
  write: (person, record) => (record.location === "personal" ? isOwn(person, record) : person.can("files.module.write")),
  visible: (context) =>
    context.person.can("files.module.read") ? withoutPersonalOfOthers(context) : { sql: "createdById = ?", values: [context.person.id] },
};

const maxChecked = 25;

/**
 * Notifies other pages with lists of files or folders, if their user can read one of the records. For many records at once, all pages are
 * notified, since checking each record for each page would block other requests.
 */
export const broadcastLists = ({ service, tenant, store, page }: Call, kind: Kind, records: Stored[]) =>
  service.events.send(
    tenant,
    "files:list.update",
    {},
    (person) => records.length > maxChecked || records.some((one) => canReadRecord(kind, one, person, store)),
    page,
  );

/** Returns a file or folder if the user can access it. Personal files and folders of other users count as missing. */
export function getAccessible(
  { store, person }: Pick<Call, "store" | "person">,
  kind: Kind & Pick<Resource, "write">,
  id: Id,
  permission: "read" | "write",
): Stored {
  const [record] = loadVisible(contextOf(store, person), kind, [id]);
  if (!record) throw notFound();
  const rule = kind[permission];
  if (typeof rule === "function" && !rule(person, record, store)) throw forbidden();
  return record;
}
