import type { Id } from "#common/api.ts";
import { eventRecordId } from "#core/live/useSse.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { applyRemoteChange } from "#core/requests/requests.ts";
import { useRecordWorker, useResponseSnackbars } from "#kit/section/useRecordWorker.ts";
import { useDirectoriesResponse } from "./manager/directories.ts";
import { useFileOperations, useFilesResponse } from "./store.ts";

/** Active for every signed-in user, since all can upload and delete files. */
export function useFilesWorker() {
  const { load } = useFileOperations();
  const findFile = useRecordLookup("file");
  const folders = useDirectoriesResponse();
  // successful changes of folders are visible, so only errors show a message
  useResponseSnackbars("files", folders.response?.type === "success" ? { ...folders, response: null } : folders);
  useRecordWorker("files", useFilesResponse(), {
    "files:item.update": (data) => {
      const id: Id | undefined = eventRecordId(data);
      if (id) applyRemoteChange(id, () => void (findFile(id) && load(id)));
    },
  });
}
