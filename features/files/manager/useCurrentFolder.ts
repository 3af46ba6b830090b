import { useState } from "react";
import { useLocation } from "react-router";
import type { Id } from "#common/api.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { useRecord } from "#core/records/useRecords.ts";
import { useAppDispatch } from "#core/state/hooks.ts";
import { requestFolder, directories, takePrefetchedFolder, type FolderRecord } from "./directories.ts";

export type Crumb = { id: Id; name: string };

/** Returns the folder in the address and its ancestors, from the top. */
export function useCurrentFolder(id?: Id) {
  const dispatch = useAppDispatch();
  const { key } = useLocation();
  const folder = useRecord<FolderRecord>("fileDirectory", id, directories.joins);
  const [path, setPath] = useState<Crumb[]>([]);
  const [failed, setFailed] = useState<Id>();

  async function read(answer: ReturnType<typeof requestFolder>) {
    setFailed(undefined);
    const { reply, isGone } = await answer;
    if (reply) return setPath((reply.meta?.breadcrumbs ?? []) as Crumb[]);
    setFailed(id);
    if (isGone && id) dispatch(forgetRecords({ kind: "fileDirectory", ids: [id] }));
  }
  const ask = async (background: boolean) => id && read(requestFolder(dispatch, id, background));
  useChangeEffect(() => {
    if (id) void read(takePrefetchedFolder(key) ?? requestFolder(dispatch, id));
  }, [id]);

  const own = folder && { id: folder.id, name: folder.name };
  const above = path.slice(
    0,
    Math.max(
      0,
      path.findIndex((crumb) => crumb.id === id),
    ),
  );
  return {
    folder,
    path: own ? [...above, own] : [],
    isPathKnown: !id || path.some((crumb) => crumb.id === id),
    isFailed: !!id && failed === id && !folder,
    reload: () => ask(false),
    /** Reloads the folder after somebody renamed or deleted it. */
    follow: () => ask(true),
  };
}
