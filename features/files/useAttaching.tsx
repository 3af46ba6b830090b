import { useEffect, useRef, useState } from "react";
import type { Unsent } from "#core/state/unsent.ts";
import { lockForm } from "#kit/form/lockForm.ts";
import type { AttachedFile } from "./store.ts";
import { useFileUpload, type FileUploadOptions } from "./upload.ts";

/**
 * Uploads the attachments of a text, such as a comment, one by one. Adds each to the form, or to its draft if the form was closed
 * meanwhile. `input` must be rendered in the form; `selectFiles` opens the file selection.
 */
export function useAttaching<T extends { files: AttachedFile[] }>(
  options: Pick<FileUploadOptions, "entityType" | "payload">,
  { updateLast }: Pick<Unsent<T>, "updateLast">,
  empty: T,
  add: (files: AttachedFile[]) => void,
) {
  const { upload } = useFileUpload();
  const [runningBatches, setRunningBatches] = useState(0);
  const input = useRef<HTMLInputElement>(null);
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);

  function addUploaded(files: AttachedFile[]) {
    if (isOpen.current) add(files);
    else updateLast((last = empty) => ({ ...last, files: [...last.files, ...files] }));
  }

  async function attach(selected: File[]) {
    if (!selected.length) return;
    // forms show `isAttaching`, so a blocked submit needs no message
    const release = lockForm(input.current && input.current.form, () => {});
    setRunningBatches((count) => count + 1);
    let uploadedCount = 0;
    for (const file of selected) {
      const { entities, result } = await upload(file, { ...options, assignment: "file", mimeType: file.type });
      uploadedCount += result.length;
      if (result.length) addUploaded(result.map((id) => entities.file![id] as AttachedFile));
    }
    setRunningBatches((count) => count - 1);
    release?.(uploadedCount === selected.length);
  }
  return {
    attach,
    isAttaching: runningBatches > 0,
    selectFiles: () => input.current!.click(),
    input: (
      <input
        ref={input}
        type="file"
        multiple
        hidden
        onChange={({ target }) => {
          void attach([...(target.files ?? [])]);
          // allows the same file to be selected again
          target.value = "";
        }}
      />
    ),
  };
}
