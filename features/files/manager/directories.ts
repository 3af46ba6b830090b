import type { FileDirectory } from "#common/records/file.ts";
import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore } from "#core/entity/entityStore.ts";

export const directories = entityStore({
  key: "files.directories",
  name: "files/directories",
  path: "/files/directories",
  entity: "fileDirectory",
});

export const {
  useItem: useFileDirectory,
  useList: useFileDirectoriesList,
  useResponse: useDirectoriesResponse,
} = entityHooks<FileDirectory>(directories);
