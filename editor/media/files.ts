import { createContext, use } from "react";

/** File functions that documents need, provided by the files feature. */
export type EditorFiles = {
  /** Uploads an image. `result` contains its id, or is empty if the file was rejected, which has been reported to the user. */
  upload: (file: File, options: { assignment: "file"; mimeType: "image" }) => Promise<{ result: string[] }>;
  /** Returns the URL of a stored file for the current user. */
  src: (id: string) => string;
  removeMany: (ids: string[]) => Promise<unknown>;
};

/** Returns the stored URL of a file, without host, company or token, which differ between users. */
export const fileUrl = (id: string) => `/files/view/${id}`;

const unavailable = () => Promise.reject(new Error("EditorFilesContext has no provider."));

export const EditorFilesContext = createContext<EditorFiles>({ upload: unavailable, src: fileUrl, removeMany: unavailable });

export const useEditorFiles = () => use(EditorFilesContext);
