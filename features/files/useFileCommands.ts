/*
 * Moves files to the trash, restores them and deletes them permanently, with one shared function
 * that handles the outcome of each request. After a success it drops the affected records from the
 * store and then reports the result through the item slice of the files store. A failure is
 * reported the same way and does not reach the caller as a rejection. The hook itself holds no
 * state, so commands can run at the same time.
 */
import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import type { SliceResponse } from "#core/entity/itemSlice.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { patch, remove, type ApiResponse } from "#core/requests/requests.ts";
import { toErrorResult } from "#core/requests/errors.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { files } from "./store.ts";

/** Returns functions that delete and restore files. Each resolves with an id, or with undefined if it failed. */
export function useFileCommands() {
  const { dispatch } = useAppStore();
  // Keeps the returned object the same between renders as long as `dispatch` is the same, so
  // components can list it among the dependencies of effects and callbacks.
  return useMemo(() => {
    // Messages are not shown from here: the response is put into the item slice, as
    // `useFileDownload` does with its errors.
    const showMessage = (response: SliceResponse) => void dispatch(files.item.actions.touchResponse(response));
    // The request has already been sent when this is called, since its promise is an argument.
    // `ids` does not affect the request and only says which records to forget, so it has to name
    // the same files.
    async function run(name: string, ids: Id[], request: Promise<ApiResponse>): Promise<Id | undefined> {
      try {
        const { entities, result } = await request;
        // Runs after the response has arrived, so a failed request leaves the stored records as
        // they were.
        dispatch(forgetRecords({ kind: "file", ids }));
        // The text is the file's name taken from the response and not from the store, whose record
        // has just been forgotten. If the result is 12 and the response contains file 12 named
        // "plan.pdf", the message is "plan.pdf". If the response does not contain that record, the
        // message is empty. `name` tells which command succeeded, and the texts have entries with
        // the same names under `module.notification`.
        showMessage({ type: "success", data: { name, message: String(entities.file?.[result]?.name ?? "") } });
        return result;
      } catch (failure) {
        // Catching the failure here means that callers need no error handling of their own, but
        // they must check for undefined before they act as if the file were gone, for example by
        // closing its page.
        showMessage({ type: "error", data: toErrorResult(failure).error });
        return undefined;
      }
    }
    return {
      // For file 12 this sends a PATCH request to the path "files", "12", "trash". The record is
      // forgotten although the file still exists, because its stored copy dates from before the
      // move.
      moveToTrash: (id: Id) => run("moveToTrash", [id], patch(["files", id, "trash"])),
      restore: (id: Id) => run("restore", [id], patch(["files", id, "restore"])),
      /** Deletes permanently. */
      removeMany: (ids: Id[]) => run("delete", ids, remove(["files"], { ids })),
    };
  }, [dispatch]);
}
