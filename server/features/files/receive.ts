import { randomUUID } from "node:crypto";
import { file, fileAssignments, type FileAssignment } from "#common/records/file.ts";
import type { Call } from "../../engine/call.ts";
import { canReadRecord } from "../../engine/data/kind.ts";
import { load, loadVisible } from "../../engine/data/load.ts";
import { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import { forbidden, invalidFields, notFound } from "../../engine/httpError.ts";
import { broadcastChange, idFromIdempotencyKey } from "../../engine/writing.ts";
import { pluralOf } from "./pluralOf.ts";
import { getAccessible, fileKindWithTrash, directoryKind } from "./permissions.ts";
import { storeFiles } from "./store.ts";

/** Returns where the files are to be stored. Throws if the user cannot write there. */
function readTarget(call: Call) {
  const { query, person } = call;
  const requested = query.text("assignment") as FileAssignment;
  const assignment = fileAssignments.includes(requested) ? requested : "file";
  const isForFileManager = assignment === "direct";
  if (isForFileManager && !person.can("files.module.write")) throw forbidden();
  const directoryId = query.text("directoryId") || null;
  const folder = directoryId ? getAccessible(call, directoryKind, directoryId, "write") : undefined;
  const location = (folder?.location ?? query.text("location")) === "personal" ? "personal" : "home";
  return { assignment, directoryId, location } as const;
}

/** Checks that the user can read the record for which a file is uploaded. The file is attached when the record is saved. */
function checkRecord(call: Call): void {
  const { store, person, query } = call;
  const [type, id] = [query.text("entityType"), query.text("entityId")];
  const kind = id && [...store.kinds.values()].find(({ record }) => pluralOf(record.kind) === type);
  if (!kind) return;
  const [record] = loadVisible(call, kind, [id]);
  if (!record) throw notFound();
  if (!canReadRecord(kind, record, person, store)) throw forbidden();
}

export async function uploadFiles(call: Call) {
  const { person, query, store, uploads } = call;
  if (uploads.length === 0) throw invalidFields({ files: "required" });
  const target = readTarget(call);
  checkRecord(call);
  const requiresImages = query.text("mimeType") === "image" || target.assignment === "avatar" || target.assignment === "poster";
  // Each call returns another id. A repeated request gets the same ids, and finds the files that are stored already.
  const ids = uploads.map(() => idFromIdempotencyKey(call, fileKindWithTrash) ?? randomUUID());
  if (!store.get(file, ids[0]!)) {
    await storeFiles(call, { ...target, createdById: person.id }, { requiresImages, ids });
    for (const id of ids) broadcastChange(call, fileKindWithTrash, id);
  }
  const response = new ResponseBuilder(call);
  response.add(fileKindWithTrash, load(call, fileKindWithTrash, ids));
  return response.envelope(ids);
}
