import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore } from "#core/entity/entityStore.ts";
import { joinsOf, type RecordWith } from "#core/records/joined.ts";

/** A folder as the file manager shows it. */
export type FolderRecord = RecordWith<"fileDirectory", "parent">;

export const directories = entityStore({
  key: "files.directories",
  name: "files/directories",
  path: "/files/directories",
  entity: "fileDirectory",
  relations: { item: ["parent"] },
  joins: joinsOf("fileDirectory", ["parent"]),
});

export const {
  useItem: useFileDirectory,
  useList: useFileDirectoriesList,
  useResponse: useDirectoriesResponse,
} = entityHooks<FolderRecord>(directories);
