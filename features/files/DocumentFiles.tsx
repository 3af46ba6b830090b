import { useMemo, type ReactNode } from "react";
import type { Id } from "#common/api.ts";
import { remove } from "#core/requests/requests.ts";
import { noop } from "#core/requests/errors.ts";
import { EditorFilesContext } from "#editor/media/files.ts";
import { useFileUpload } from "./upload.ts";
import { useFileView } from "./view.ts";

/** Deletes pictures that were removed from a document. A failure does not concern the user. */
const removeMany = (ids: Id[]): Promise<void> => remove(["files"], { ids }).then(noop, noop);

/** Provides pictures to documents, since the editor does not depend on features. */
export function DocumentFiles({ children }: { children: ReactNode }) {
  const { upload } = useFileUpload();
  const { src } = useFileView();
  const files = useMemo(() => ({ upload, src, removeMany }), [upload, src]);
  return <EditorFilesContext value={files}>{children}</EditorFilesContext>;
}
