import type { Id } from "#common/api.ts";
import { file, fileDirectory } from "#common/records/file.ts";
import type { Call } from "../../engine/call.ts";
import { day } from "../../engine/clock.ts";
import { findFileUsages, isAttached, isEmbeddedInText, isUnattachedSql } from "../../engine/data/files.ts";
import { load } from "../../engine/data/load.ts";
import type { Stored } from "../../engine/data/table.ts";
import { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import type { Job } from "../../engine/jobs.ts";
import { forbidden, invalidFields } from "../../engine/httpError.ts";
import type { Resource } from "../../engine/resource.ts";
import { broadcastChange } from "../../engine/writing.ts";
import { getAccessible, broadcastLists, fileKindWithTrash } from "./permissions.ts";

const usedInTextMessage = {
  en: "A text shows this picture. Take it out there first",
  ua: "Це зображення є в тексті. Спершу приберіть його звідти",
  ru: "Это изображение есть в тексте. Сначала уберите его оттуда",
};

/** Responds with the files as they were before the command. The client only needs the name, for its message. */
function previousResponse(call: Call, records: Stored[]) {
  const response = new ResponseBuilder(call);
  response.add(fileKindWithTrash, records);
  return response.envelope(records[0]!.id);
}

/** Returns the records to which files are attached. Their pages have to be updated, because they do not list files in the trash. */
const recordsOfFiles = ({ store, person }: Call, ids: Id[]) =>
  new Map(ids.flatMap((id) => findFileUsages(store, id, person, load)).map(({ kind, record }) => [record.id, kind as Resource]));

function broadcastRecords(call: Call, fileRecords: ReturnType<typeof recordsOfFiles>): void {
  for (const [id, kind] of fileRecords) broadcastChange(call, kind, id);
}

/** Moves a file to the trash. It keeps its folder and section, so that it can be restored. */
export function moveToTrash(call: Call) {
  const record = getAccessible(call, fileKindWithTrash, call.params.id!, "write");
  if (!record.trashedAt) {
    call.store.update(file, record.id, { trashedAt: call.now.toISOString() });
    broadcastChange(call, fileKindWithTrash, record.id);
    broadcastRecords(call, recordsOfFiles(call, [record.id]));
  }
  return previousResponse(call, [record]);
}

export function restore(call: Call) {
  const { store, person } = call;
  const record = getAccessible(call, fileKindWithTrash, call.params.id!, "write");
  const isUnattached = record.assignment !== "direct" && !isAttached(store, record.id);
  // Files without a record are moved to the file manager, where they can be found.
  const target = isUnattached && ({ assignment: "direct", location: person.can("files.module.write") ? "home" : "personal" } as const);
  store.update(file, record.id, { trashedAt: null, ...target });
  if (isUnattached) broadcastLists(call, fileKindWithTrash, [record]);
  else broadcastChange(call, fileKindWithTrash, record.id);
  broadcastRecords(call, recordsOfFiles(call, [record.id]));
  return previousResponse(call, [record]);
}

/** Deletes files, or none if a permission is missing. */
export async function remove(call: Call) {
  const { service, tenant, store, body } = call;
  const ids = body.ids;
  if (!Array.isArray(ids) || ids.length === 0 || !ids.every((id) => typeof id === "string")) throw invalidFields({ ids: "list" });
  const records = [...new Set<Id>(ids)].map((id) => getAccessible(call, fileKindWithTrash, id, "write"));
  const isEmbedded = `id IN (SELECT value FROM json_each(?)) AND (${isEmbeddedInText(store)})`;
  if (store.find(file, isEmbedded, JSON.stringify(ids)).length > 0) throw forbidden(usedInTextMessage);
  const response = previousResponse(call, records);
  const listed = records.filter(({ trashedAt }) => !trashedAt);
  const fileRecords = recordsOfFiles(
    call,
    listed.map(({ id }) => id),
  );
  store.transaction(() => records.forEach(({ id }) => store.removeInTransaction(file, id)));
  broadcastLists(call, fileKindWithTrash, records);
  broadcastRecords(call, fileRecords);
  // Contents are deleted at once, unlike in `clean`, so that users can free a full disk.
  for (const { id } of records) await service.fileStorage.remove(tenant, id);
  return response;
}

const trashLifetime = 30 * day;

/** Deletes old files in the trash, and moves files to the trash that are not attached to any record. */
export const clean: Job = {
  every: day,
  async runOutside({ service, tenant }) {
    const { store } = tenant;
    const now = service.clock.now();
    const before = (age: number) => new Date(now.getTime() - age).toISOString();
    store.transaction(() => {
      const isExpired = `trashedAt <= ? AND NOT (${isEmbeddedInText(store)})`;
      for (const { id } of store.find(file, isExpired, before(trashLifetime))) store.remove(file, id);
      // Personal files of deleted users are inaccessible.
      const hasNoOwner = "location = 'personal' AND createdById IS NULL";
      for (const kind of [file, fileDirectory]) for (const { id } of store.find(kind, hasNoOwner)) store.remove(kind, id);
      // Files in the file manager need no record.
      const isAbandoned = `trashedAt IS NULL AND assignment <> 'direct' AND createdAt <= ? AND ${isUnattachedSql(store)}`;
      for (const { id } of store.find(file, isAbandoned, before(day))) store.update(file, id, { trashedAt: now.toISOString() });
    });
    // Contents are deleted later, because a restored database may refer to them.
    const existingIds = new Set(store.all<{ id: Id }>("SELECT id FROM file").map(({ id }) => id));
    await service.fileStorage.clean(tenant, existingIds, now);
  },
};
