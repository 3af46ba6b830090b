import { useRef, useState } from "react";
import type { Id } from "#common/api.ts";
import { firstError } from "#core/requests/action.ts";
import { outdatedStatus } from "#core/requests/errors.ts";
import { toAttachments, useFileUpload, type AttachedFile } from "#features/files/public.ts";
import { useProfile } from "../hooks.ts";

/** Maximum number of retries if others change the record at the same time. */
const maxRetries = 5;

/** Uploads files and adds them to the user's record. Uploads run one after the other so that none overwrites the files of another. */
export function useOwnUploads(owner: Id) {
  const { load, get, save } = useProfile();
  const { upload } = useFileUpload();
  const [pendingCount, setPendingCount] = useState(0);
  const lastUpload = useRef<Promise<unknown>>(Promise.resolve());

  async function attach(files: AttachedFile[], retriesLeft = maxRetries): Promise<unknown> {
    const isReloaded = !!(await load());
    const record = get();
    if (!record) return undefined;
    const currentFiles = toAttachments(record.files ?? []);
    // Without a version, the request overwrites changes by others. The last retry does so if it has just loaded the current files.
    const canOverwrite = retriesLeft === 0 && isReloaded;
    const baseVersion = canOverwrite ? undefined : record.updatedAt;
    try {
      return await save({ files: [...toAttachments(files), ...currentFiles] }, baseVersion);
    } catch (failure) {
      const isOutdated = firstError(failure)?.code === outdatedStatus;
      return isOutdated && retriesLeft > 0 ? attach(files, retriesLeft - 1) : undefined;
    }
  }
  async function sendAll(files: File[]): Promise<Record<Id, File>> {
    const uploaded: AttachedFile[] = [];
    const sent: Record<Id, File> = {};
    for (const file of files) {
      const { entities, result } = await upload(file, { assignment: "file", mimeType: file.type, entityType: "users", entityId: owner });
      for (const id of result) {
        uploaded.push(entities.file![id] as AttachedFile);
        sent[id] = file;
      }
    }
    if (uploaded.length) await attach(uploaded);
    return sent;
  }
  /** Uploads files and returns them by the ids of the stored files. */
  function uploadFiles(files: File[]): Promise<Record<Id, File>> {
    if (!files.length) return Promise.resolve({});
    setPendingCount((count) => count + 1);
    const sending = lastUpload.current.then(() => sendAll(files)).finally(() => setPendingCount((count) => count - 1));
    lastUpload.current = sending.catch(() => {});
    return sending;
  }
  return { uploadFiles, isSending: pendingCount > 0 };
}
