import { useMemo, type ReactNode } from "react";
import type { Id } from "#common/api.ts";
import { remove } from "#core/requests/ask.ts";
import { noop } from "#core/requests/errors.ts";
import { EditorFilesContext } from "#editor/media/files.ts";
import { useFileUpload } from "./upload.ts";
import { useFileView } from "./view.ts";

/** A picture that left its document. Whoever took it out goes on writing either way. */
const removeMany = (ids: Id[]): Promise<void> => remove(["files"], { ids }).then(noop, noop);

/** Gives documents their pictures: the editor knows no feature. */
export function DocumentFiles({ children }: { children: ReactNode }) {
  const { upload } = useFileUpload();
  const { src } = useFileView();
  const files = useMemo(() => ({ upload, src, removeMany }), [upload, src]);
  return <EditorFilesContext value={files}>{children}</EditorFilesContext>;
}
