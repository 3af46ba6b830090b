import { useRef, useState } from "react";
import type { Id } from "#common/api.ts";
import { firstError } from "#core/requests/action.ts";
import { outdated } from "#core/requests/errors.ts";
import { toAttachments, useFileUpload, type AttachedFile } from "#features/files/public.ts";
import { useProfile } from "../hooks.ts";

/** Maximum number of retries if the record keeps changing. */
const mostTries = 5;

/** Uploads files and adds them to the user's record. Uploads run one after the other so that none overwrites the files of another. */
export function useOwnUploads(owner: Id) {
  const { load, get, save } = useProfile();
  const { upload } = useFileUpload();
  const [waiting, setWaiting] = useState(0);
  const last = useRef<Promise<unknown>>(Promise.resolve());

  async function attach(files: AttachedFile[], triesLeft = mostTries): Promise<unknown> {
    const isNewest = !!(await load());
    const record = get();
    if (!record) return undefined;
    const held = toAttachments(record.files ?? []);
    // the last retry overwrites other changes, unless the current list could not be loaded
    const over = triesLeft || !isNewest ? record.updatedAt : undefined;
    return save({ files: [...toAttachments(files), ...held] }, over).catch((failure) =>
      triesLeft && firstError(failure)?.code === outdated ? attach(files, triesLeft - 1) : undefined,
    );
  }
  async function sendAll(chosen: File[]): Promise<Record<Id, File>> {
    const arrived: AttachedFile[] = [];
    const sent: Record<Id, File> = {};
    for (const file of chosen) {
      const { entities, result } = await upload(file, { assignment: "file", mimeType: file.type, entityType: "users", entityId: owner });
      for (const id of result) {
        arrived.push(entities.file![id] as AttachedFile);
        sent[id] = file;
      }
    }
    if (arrived.length) await attach(arrived);
    return sent;
  }
  /** Uploads files and returns them by the ids of the stored files. */
  function take(chosen: File[]): Promise<Record<Id, File>> {
    if (!chosen.length) return Promise.resolve({});
    setWaiting((count) => count + 1);
    const sending = last.current.then(() => sendAll(chosen)).finally(() => setWaiting((count) => count - 1));
    last.current = sending.catch(() => {});
    return sending;
  }
  return { take, isSending: waiting > 0 };
}
