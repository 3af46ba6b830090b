import type { Id } from "#common/api.ts";
import { file } from "#common/records/file.ts";
import type { Call } from "../../engine/call.ts";
import type { Sql } from "../../engine/data/database.ts";
import { fileFields, isUnattachedSql } from "../../engine/data/files.ts";
import { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import { searchFor } from "../../engine/data/search.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Filter } from "../../engine/filters.ts";
import { oneOf } from "../../engine/filters.ts";
import { listFor } from "../../engine/records.ts";
import { forbidden, notFound } from "../../engine/httpError.ts";
import type { Resource } from "../../engine/resource.ts";
import { filesOfThread, threadPermissions, type Thread, threadOfRecord, threadOfComment } from "../comments/public.ts";
import { pluralOf } from "./pluralOf.ts";
import { getAccessible, fileKindWithTrash, directoryKind, restrictedFiles } from "./permissions.ts";
import { splitFileName } from "./splitFileName.ts";

/** SQL expression for the first part of a file's type: "image" of "image/png". */
export const mediaTypeSql = "substr(mimetype, 1, instr(mimetype, '/') - 1)";

/** Returns the total size by type, including the trash. */
export const sizesOf = (store: Store) =>
  store.remember("sizes of files", () =>
    store.all<{ type: string; totalSize: number }>(
      `SELECT ${mediaTypeSql} AS type, sum(size) AS totalSize FROM file GROUP BY type ORDER BY totalSize DESC`,
    ),
  );

export const storedSize = (store: Store) => sizesOf(store).reduce((sum, { totalSize }) => sum + totalSize, 0);

/** Selects files that are attached to records of certain kinds, such as "users". */
function attachedToKinds(store: Store, kinds: string[]): Sql {
  const fields = fileFields(store).filter(({ kind, isList }) => isList && kinds.includes(pluralOf(kind.record.kind)));
  return { sql: fields.map(({ allFiles }) => `id IN (${allFiles})`).join(" OR ") || "false", values: [] };
}

const types: Filter = {
  of: [],
  where: (requested) => ({ sql: `${mediaTypeSql} IN (SELECT value FROM json_each(?))`, values: [JSON.stringify(requested)] }),
};
const modules: Filter = { of: [], where: (requested, { store }) => attachedToKinds(store, requested) };

/** Folders that are not stored. They show the files of candidates, employees and comments, and avatars. */
export const systemFolders = ["candidates", "users", "comments", "avatar"];

/**
 * Returns the condition for the files in a folder or in a section: shared files, personal files or the trash. A section lists only files
 * outside folders, unless the user searches or filters by type.
 */
function folderCondition(call: Call): Sql {
  const { query, store, person } = call;
  const folder = query.text("directory");
  const isNotInTrash = "trashedAt IS NULL";
  if (folder === "avatar") return { sql: `${isNotInTrash} AND assignment = 'avatar'`, values: [] };
  if (folder && systemFolders.includes(folder)) {
    const { sql, values } = attachedToKinds(store, [folder]);
    return { sql: `${isNotInTrash} AND (${sql})`, values };
  }
  if (folder) return { sql: `${isNotInTrash} AND directoryId = ?`, values: [getAccessible(call, directoryKind, folder, "read").id] };

  const navigation = query.text("navigation");
  if (navigation === "trash") return { sql: "trashedAt IS NOT NULL", values: [] };
  const includesFolders = !!query.text("search")?.trim() || !!query.text("types");
  const isInSection = includesFolders ? isNotInTrash : `${isNotInTrash} AND directoryId IS NULL`;
  if (navigation === "personal") return { sql: `${isInSection} AND location = 'personal' AND createdById = ?`, values: [person.id] };
  // Files with another assignment than "direct" are attached to records. They are only listed if the user filters by them.
  const withAttached = !!query.text("assignment") || !!query.text("modules");
  return { sql: `${isInSection} AND location = 'home'${withAttached ? "" : " AND assignment = 'direct'"}`, values: [] };
}

/** Returns the condition for the search. Names are stored without their format, so "report.pdf" also finds the PDF "report". */
function searchCondition({ query }: Call): Sql[] {
  const search = query.text("search")?.trim() ?? "";
  const found = searchFor(file, search)?.indexed;
  const { name, format } = splitFileName(search);
  const foundWithoutFormat = format && searchFor(file, name)?.indexed;
  if (!found || !foundWithoutFormat) return found ? [found] : [];
  return [
    {
      sql: `(${found.sql}) OR (${foundWithoutFormat.sql} AND format LIKE ?)`,
      values: [...found.values, ...foundWithoutFormat.values, `${format}%`],
    },
  ];
}

/** Returns the thread whose files are requested. */
function requestedThread(call: Call): Thread | undefined {
  const target = call.query.text("commentsEntityType");
  return target ? threadOfRecord(call, target, call.query.text("commentsEntityId")) : undefined;
}

const listed: Resource<typeof file> = {
  ...fileKindWithTrash,
  filters: { types, modules, assignment: oneOf("assignment") },
  restrict(call) {
    const thread = requestedThread(call);
    if (thread) {
      // Permission for the thread includes its attachments.
      if (!threadPermissions(call, thread).read) throw forbidden();
      const { sql, values } = filesOfThread(thread);
      return { sql: `trashedAt IS NULL AND ${sql}`, values };
    }
    const { sql, values } = folderCondition(call);
    // Without permission for files, users find only their own files here. They see attached files on the records that contain them.
    const isOwnUpload = `createdById = ? AND (assignment = 'direct' OR wasInDeletedRecord IS NOT 1 AND ${isUnattachedSql(call.store)})`;
    if (!call.person.can("files.module.read")) return { sql: `${sql} AND ${isOwnUpload}`, values: [...values, call.person.id] };
    const restricted = restrictedFiles(call);
    return { sql: `${sql} AND NOT ${restricted.sql}`, values: [...values, ...restricted.values] };
  },
};

/** Returns a page of files. With `index`, returns the file at this position in the list, and with `withIndex`, the position of a file. */
export function filesResponse(call: Call) {
  const { service, query, store } = call;
  const index = Number(query.text("index") ?? Number.NaN);
  const isSingle = Number.isSafeInteger(index) && index >= 0;
  const positionOf = query.text("withIndex") === "true" ? query.text("ids") : undefined;
  const { records, total, position } = listFor(call, listed, {
    conditions: searchCondition(call),
    // Turns off the default search, which only finds names.
    search: "",
    ...(isSingle && { page: { number: index + 1, size: 1 } }),
    positionOf,
  });
  const response = new ResponseBuilder(call);
  const indexedRecords = position === undefined ? records : records.map((record) => ({ ...record, index: position }));
  response.add(fileKindWithTrash, indexedRecords, query.names("relations"));
  const ids = records.map(({ id }) => id);
  const thread = requestedThread(call);
  if (thread) {
    // A file can be attached to several comments. Those of the requested thread come first.
    const isInThread = (comment: Id) => threadOfComment(response.data.comment![comment]!)?.id === thread.id;
    for (const id of ids) {
      const { comments } = response.data.file![id] as { comments?: Id[] };
      comments?.sort((one, other) => Number(isInThread(other)) - Number(isInThread(one)));
    }
  }
  // Storage usage is only for people with permission for files.
  const meta = { total, storage: service.settings.maxStorage, sizes: call.person.can("files.module.read") ? sizesOf(store) : [] };
  if (!isSingle) return response.envelope(ids, meta);
  if (!ids[0]) throw notFound();
  return response.envelope(ids[0], meta);
}
