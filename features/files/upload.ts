import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import type { FileAssignment } from "#common/records/file.ts";
import { post, type Reply } from "#core/requests/ask.ts";
import { getErrorMessage, toErrorResult } from "#core/requests/errors.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";

/** What an upload is for. Members without a value are not sent. */
export type FileUploadOptions = {
  assignment: FileAssignment;
  /** The type that the browser reports, or "image" where only a picture will do. */
  mimeType?: string;
  /** The kind of the record that is to hold the file, as addresses name it: "users". */
  entityType?: string;
  entityId?: Id;
  directoryId?: Id;
  location?: string;
  tmp?: boolean;
  payload?: string;
};
export type UploadedFiles = Reply<Id[]>;

const connectionBack = () => new Promise((goOn) => addEventListener("online", goOn, { once: true }));

/** Sends one file. What went wrong is shown, and the result is empty: whoever sends several goes on with the next. */
export function useFileUpload() {
  const { show } = useSnackbarInitiator();
  const { getState } = useAppStore();
  return useMemo(() => {
    /** `waits` keeps the file until a lost connection is back. */
    async function upload(file: File, options: FileUploadOptions, waits = false): Promise<UploadedFiles> {
      const sender = getState().auth.id;
      const body = new FormData();
      body.append("files", file);
      try {
        return await post<Id[]>(["files", ""], body, { params: options });
      } catch (failure) {
        const { error } = toErrorResult(failure);
        // a service on one's own machine also refuses files without any network
        if (waits && !error.code && !navigator.onLine) {
          await connectionBack();
          // somebody else may have signed in meanwhile
          if (getState().auth.id === sender) return upload(file, options, waits);
        } else show({ title: file.name, message: getErrorMessage(error) }, "error");
        return { entities: {}, result: [], meta: {} };
      }
    }
    return { upload };
  }, [show, getState]);
}
