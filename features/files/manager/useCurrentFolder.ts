import { useState } from "react";
import { useLocation } from "react-router";
import type { Id } from "#common/api.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { useRecord } from "#core/records/useRecords.ts";
import { useAppDispatch } from "#core/state/hooks.ts";
import { requestFolder, directories, takePrefetchedFolder, type FolderRecord } from "./directories.ts";

export type Crumb = { id: Id; name: string };

/** Returns the folder in the URL and its ancestors, from the top. */
export function useCurrentFolder(id?: Id) {
  const dispatch = useAppDispatch();
  const { key } = useLocation();
  const folder = useRecord<FolderRecord>("fileDirectory", id, directories.joins);
  const [path, setPath] = useState<Crumb[]>([]);
  const [failedId, setFailedId] = useState<Id>();

  async function updatePath(request: ReturnType<typeof requestFolder>) {
    setFailedId(undefined);
    const { response, isDeleted } = await request;
    if (response) return setPath((response.meta?.breadcrumbs ?? []) as Crumb[]);
    setFailedId(id);
    if (isDeleted && id) dispatch(forgetRecords({ kind: "fileDirectory", ids: [id] }));
  }
  const reloadFolder = async (background: boolean) => id && updatePath(requestFolder(dispatch, id, background));
  useChangeEffect(() => {
    if (id) void updatePath(takePrefetchedFolder(key) ?? requestFolder(dispatch, id));
  }, [id]);

  const currentCrumb = folder && { id: folder.id, name: folder.name };
  const ancestors = path.slice(
    0,
    Math.max(
      0,
      path.findIndex((crumb) => crumb.id === id),
    ),
  );
  return {
    folder,
    path: currentCrumb ? [...ancestors, currentCrumb] : [],
    isPathLoaded: !id || path.some((crumb) => crumb.id === id),
    isFailed: !!id && failedId === id && !folder,
    reload: () => reloadFolder(false),
    /** Reloads the folder after another user renamed or deleted it. */
    sync: () => reloadFolder(true),
  };
}
