import { useMemo } from "react";
import type { ApiEnvelope, Id } from "#common/api.ts";
import type { SliceResponse } from "#core/entity/itemPart.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { toErrorResult } from "#core/requests/errors.ts";
import { httpClient } from "#core/requests/http.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { files } from "./store.ts";

type Reply = Promise<{ data: ApiEnvelope<Id> }>;

const at = (id: Id) => `/files/${encodeURIComponent(id)}`;

/** What takes files away from where they are shown. Gives the id of one of them, or nothing when it failed. */
export function useFileCommands() {
  const { dispatch } = useAppStore();
  return useMemo(() => {
    const tell = (response: SliceResponse) => void dispatch(files.item.actions.touchResponse(response));
    async function run(name: string, ids: Id[], reply: Reply): Promise<Id | undefined> {
      try {
        const { data, result } = (await reply).data;
        dispatch(forgetRecords({ kind: "file", ids }));
        tell({ type: "success", data: { name, message: String(data.file?.[result]?.name ?? "") } });
        return result;
      } catch (failure) {
        tell({ type: "error", data: toErrorResult(failure).error });
        return undefined;
      }
    }
    return {
      moveToTrash: (id: Id) => run("moveToTrash", [id], httpClient.patch(`${at(id)}/trash`)),
      restore: (id: Id) => run("restore", [id], httpClient.patch(`${at(id)}/restore`)),
      /** Deletes for good. */
      removeMany: (ids: Id[]) => run("delete", ids, httpClient.delete("/files", { data: { ids } })),
    };
  }, [dispatch]);
}
