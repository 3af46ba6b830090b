import type { StoredFile } from "#common/records/file.ts";
import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore } from "#core/entity/entityStore.ts";
import type { Colleague } from "#core/records/employee.ts";
import type { Joined } from "#core/records/join.ts";

/** A file with its author and those to whom it belongs. */
export type FileRecord = Joined<StoredFile, { createdBy: Colleague; users: Colleague[] }>;

export const files = entityStore({
  key: "files.common",
  name: "files",
  path: "/files",
  entity: "file",
  paged: true,
  relations: { list: ["users", "candidates", "user"], item: ["users", "candidates", "user"] },
  joins: { createdBy: "user", users: "user", candidates: "candidate" },
});

export const { useItem: useFile, useResponse: useFilesResponse } = entityHooks<FileRecord>(files);
