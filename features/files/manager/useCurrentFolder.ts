import { useState } from "react";
import { useLocation } from "react-router";
import type { Id } from "#common/api.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { useRecord } from "#core/records/useRecords.ts";
import { useAppDispatch } from "#core/state/hooks.ts";
import { useLatest } from "#kit/select/useLatest.ts";
import { requestFolder, directories, takePrefetchedFolder, type FolderRecord } from "./directories.ts";

export type Crumb = { id: Id; name: string };

/** Loads the folder in the URL and its ancestors. */
export function useCurrentFolder(id?: Id) {
  const dispatch = useAppDispatch();
  const { key } = useLocation();
  const folder = useRecord<FolderRecord>("fileDirectory", id, directories.joins);
  const [breadcrumbs, setBreadcrumbs] = useState<Crumb[]>([]);
  const [failedId, setFailedId] = useState<Id>();
  const currentId = useLatest(id);

  async function updateBreadcrumbs(request: ReturnType<typeof requestFolder>) {
    setFailedId(undefined);
    const { response, isDeleted } = await request;
    if (isDeleted && id) dispatch(forgetRecords({ kind: "fileDirectory", ids: [id] }));
    // the user may have opened another folder meanwhile
    if (currentId.current !== id) return;
    if (response) setBreadcrumbs((response.meta?.breadcrumbs ?? []) as Crumb[]);
    else setFailedId(id);
  }
  const reloadFolder = async (options: { background: boolean }) => id && updateBreadcrumbs(requestFolder(dispatch, id, options));
  useEffectOn(() => {
    if (id) void updateBreadcrumbs(takePrefetchedFolder(key) ?? requestFolder(dispatch, id));
  }, [id]);

  // until the response arrives, the breadcrumbs are those of the previous folder, which include this one if the user goes up
  const position = breadcrumbs.findIndex((crumb) => crumb.id === id);
  const ancestors = position >= 0 ? breadcrumbs.slice(0, position) : [];
  return {
    folder,
    /** The ancestors from the top, and the folder itself. */
    path: folder ? [...ancestors, { id: folder.id, name: folder.name }] : [],
    isPathLoaded: !id || position >= 0,
    isFailed: !!id && failedId === id && !folder,
    reload: () => reloadFolder({ background: false }),
    /** Reloads the folder after another user renamed or deleted it. */
    sync: () => reloadFolder({ background: true }),
  };
}
