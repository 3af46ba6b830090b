import type { Id } from "#common/api.ts";
import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore } from "#core/entity/entityStore.ts";
import { joinsOf, type RecordWith } from "#core/records/joined.ts";
import { firstError } from "#core/requests/action.ts";
import type { AppDispatch } from "#core/state/hooks.ts";
import type { FilesLocation } from "./location.ts";

/** A folder with its parent. */
export type FolderRecord = RecordWith<"fileDirectory", "parent">;

export const directories = entityStore({
  key: "files.directories",
  name: "files/directories",
  path: "/files/directories",
  entity: "fileDirectory",
  relations: { list: ["parent"], item: ["parent"] },
  joins: joinsOf("fileDirectory", ["parent"]),
});

export const {
  useOperations: useFolderOperations,
  useList: useFileDirectoriesList,
  useResponse: useDirectoriesResponse,
} = entityHooks<FolderRecord>(directories);

/** Returns the filters that select the folders at a location. */
export const foldersAt = ({ section, folderId }: FilesLocation) => ({ ...(folderId && { parent: folderId }), location: section });

/** Loads the folder in the URL with its ancestors. */
export const requestFolder = (dispatch: AppDispatch, id: Id, { background = false } = {}) =>
  dispatch(directories.item.requests.item({ id, background, relations: directories.relations.item }))
    .unwrap()
    .then(
      (response) => ({ response, isDeleted: false }),
      (errors: unknown) => ({ response: undefined, isDeleted: firstError(errors)?.code === 404 }),
    );

let prefetched: { visitKey: string; request: ReturnType<typeof requestFolder> } | undefined;
/** Loads a folder before its page is rendered, which then uses this response. */
export function prefetchFolder(visitKey: string, ...args: Parameters<typeof requestFolder>) {
  const request = requestFolder(...args);
  prefetched = { visitKey, request };
  return request;
}
/** Returns the prefetched response for a visit once. Afterwards, the page loads the folder itself. */
export function takePrefetchedFolder(visitKey: string) {
  const taken = prefetched;
  prefetched = undefined;
  return taken?.visitKey === visitKey ? taken.request : undefined;
}
