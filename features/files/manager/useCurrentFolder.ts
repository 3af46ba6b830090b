import { useEffect, useState } from "react";
import type { Id } from "#common/api.ts";
import { useRecord } from "#core/records/useRecords.ts";
import { directories, useFileDirectory, type FolderRecord } from "./directories.ts";

export type Crumb = { id: Id; name: string };

/** The folder that the address names, with those around it from the top. */
export function useCurrentFolder(id?: Id) {
  const { load } = useFileDirectory();
  const folder = useRecord<FolderRecord>("fileDirectory", id, directories.joins);
  const [path, setPath] = useState<Crumb[]>([]);
  const [failed, setFailed] = useState<Id>();

  async function reload() {
    if (!id) return;
    setFailed(undefined);
    const reply = await load(id, { background: false });
    if (reply) setPath((reply.meta?.breadcrumbs ?? []) as Crumb[]);
    else setFailed(id);
  }
  useEffect(() => void reload(), [id]);

  const own = folder && { id: folder.id, name: folder.name };
  const above = path.slice(
    0,
    Math.max(
      0,
      path.findIndex((crumb) => crumb.id === id),
    ),
  );
  return { folder, path: own ? [...above, own] : [], isFailed: !!id && failed === id && !folder, reload };
}
