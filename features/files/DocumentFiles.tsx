import { useMemo, type ReactNode } from "react";
import { EditorFilesContext } from "#editor/media/files.ts";
import { useFilesList, useFileUpload, useFileView } from "./public.ts";

/** Gives documents their pictures: the editor knows no feature. */
export function DocumentFiles({ children }: { children: ReactNode }) {
  const { upload } = useFileUpload();
  const { src } = useFileView();
  const { removeMany } = useFilesList();
  const files = useMemo(() => ({ upload, src, removeMany }), [upload, src, removeMany]);
  return <EditorFilesContext value={files}>{children}</EditorFilesContext>;
}
