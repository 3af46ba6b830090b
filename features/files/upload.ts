import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import type { FileAssignment } from "#common/records/file.ts";
import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { post, type ApiResponse } from "#core/requests/requests.ts";
import { getErrorMessage, toErrorResult, type RequestError } from "#core/requests/errors.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";

/** Options of an upload. Undefined ones are not sent. */
export type FileUploadOptions = {
  assignment: FileAssignment;
  /** The type reported by the browser, or "image" if only pictures are accepted. */
  mimeType?: string;
  /** The type of the record that the file is for, as in URLs: "users". */
  entityType?: string;
  entityId?: Id;
  directoryId?: Id;
  location?: string;
  /** Marks a temporary file. The service in `server/` ignores it. */
  tmp?: boolean;
  /** For a comment, the type of the commented record. The service in `server/` ignores it. */
  payload?: string;
};
export type UploadedFiles = ApiResponse<Id[]>;

const waitUntilOnline = () => new Promise((resolve) => addEventListener("online", resolve, { once: true }));

/** Checks whether the browser can read a file. It cannot read folders, nor files that were moved or deleted after their selection. */
const isReadable = (file: File) =>
  file
    .slice(0, 1)
    .arrayBuffer()
    .then(
      () => true,
      () => false,
    );

async function messageFor(error: RequestError, file: File) {
  // browsers report an unreadable file like a lost connection
  if (error.code || (await isReadable(file))) return getErrorMessage(error);
  await loadNamespaces("files");
  return translate("files:components.uploadField.unreadable");
}

/**
 * Returns a function that uploads a file. Errors are shown and return an empty result, so that the caller can continue with the next file.
 */
export function useFileUpload() {
  const { show } = useSnackbarInitiator();
  const { getState } = useAppStore();
  return useMemo(() => {
    /** With `retriesOnline`, the upload is repeated once a lost connection is restored. */
    async function upload(file: File, options: FileUploadOptions, { retriesOnline = false } = {}): Promise<UploadedFiles> {
      const sender = getState().auth.id;
      const body = new FormData();
      body.append("files", file);
      try {
        // the empty segment adds the slash at the end of the URL "/files/"
        const response = await post<Id | Id[] | null>(["files", ""], body, { params: options });
        // some servers return the id of a single file without a list
        const result = [response.result ?? []].flat();
        if (result.length === 0) throw new Error("The response contains no file");
        return { ...response, result };
      } catch (failure) {
        const { error } = toErrorResult(failure);
        // an error with a code is a response: a service on this computer can also reject files without a network
        const isConnectionLost = !error.code && !navigator.onLine;
        if (retriesOnline && isConnectionLost) {
          await waitUntilOnline();
          // another user may have signed in meanwhile
          if (getState().auth.id === sender) return upload(file, options, { retriesOnline });
        } else void messageFor(error, file).then((message) => show({ title: file.name, message }, "error"));
        return { entities: {}, result: [], meta: {} };
      }
    }
    return { upload };
  }, [show, getState]);
}
