import { createContext, use } from "react";

/** What documents need of the stored files. The editor knows no feature: whoever keeps the files hands this in. */
export type EditorFiles = {
  /** Stores a picture. The result names the new file; it is empty when the file was refused, which the user has been told. */
  upload: (file: File, options: { assignment: "file"; mimeType: "image" }) => Promise<{ result: string[] }>;
  /** The address at which this reader sees a stored file. */
  src: (id: string) => string;
  removeMany: (ids: string[]) => Promise<unknown>;
};

/** What a document stores: no host, no company and no token, since every reader has others. */
export const addressOfFile = (id: string) => `/files/view/${id}`;

const nobody = () => Promise.reject(new Error("Nobody keeps the files of this document."));

export const EditorFilesContext = createContext<EditorFiles>({ upload: nobody, src: addressOfFile, removeMany: nobody });

export const useEditorFiles = () => use(EditorFilesContext);
