import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore } from "#core/entity/entityStore.ts";
import { joinsOf, type RecordInside, type RecordWith } from "#core/records/joined.ts";

/** A file with its author and the records to which it belongs. */
export type FileRecord = RecordWith<"file", "createdBy">;
/** A file as other records contain it. */
export type AttachedFile = RecordInside<"file">;

const relations = ["user", "users", "candidates"];

export const files = entityStore({
  key: "files.common",
  name: "files",
  path: "/files",
  entity: "file",
  paged: true,
  appendsPages: true,
  relations: { list: relations, item: relations },
  joins: joinsOf("file", ["createdBy"]),
  saved: {
    list: ["search", "filters", "filters.navigation", "orderBy", "orderDir"],
    // the filters contain the section, but other clients save it separately
    savedAs: (property) => `files.common.list.${property === "filters.navigation" ? "navigation" : property}`,
    when: { permissions: ["files.module.write"] },
  },
});

export const { useOperations: useFileOperations, useList: useAllFiles, useResponse: useFilesResponse } = entityHooks<FileRecord>(files);
