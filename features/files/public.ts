import { useMemo } from "react";
import type { ApiEnvelope, Id, Records } from "#common/api.ts";
import type { FileAssignment } from "#common/records/file.ts";
import { unpack } from "#core/requests/action.ts";
import { getApiUrl, getTenantName } from "#core/requests/address.ts";
import { noop, toErrorResult } from "#core/requests/errors.ts";
import { httpClient } from "#core/requests/http.ts";
import { toQueryString } from "#core/requests/query.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";

/** What an upload is for. Members without a value are not sent. */
export type FileUploadOptions = {
  assignment: FileAssignment;
  /** The type that the browser reports, or "image" where only a picture will do. */
  mimeType?: string;
  entityType?: string;
  entityId?: Id;
  directoryId?: Id;
  location?: string;
  tmp?: boolean;
  payload?: string;
};
export type UploadedFiles = { entities: Records; result: Id[]; meta?: ApiEnvelope["meta"] };

/** Sends one file. A refusal is shown, and its result is empty; the promise rejects only when no reply came. */
export function useFileUpload() {
  const { show } = useSnackbarInitiator();
  return useMemo(
    () => ({
      async upload(file: File, options: FileUploadOptions): Promise<UploadedFiles> {
        const body = new FormData();
        body.append("files", file);
        try {
          return unpack((await httpClient.post<ApiEnvelope<Id[]>>(`/files/${toQueryString(options)}`, body)).data);
        } catch (failure) {
          const { error } = toErrorResult(failure);
          show({ title: Object.values(error.fields ?? {}).flat()[0] ?? error.message }, "error");
          if (!error.code) throw failure;
          return { entities: {}, result: [], meta: {} };
        }
      },
    }),
    [show],
  );
}

type ViewOptions = { size?: { width?: number; height?: number }; isTmp?: boolean };

/** The address of a stored file for an image element, which sends no headers: it carries the reader's view token. */
export function useFileView() {
  const token = useAppSelector(({ auth }) => auth.view);
  return useMemo(
    () => ({
      src: (id: Id, { size, isTmp }: ViewOptions = {}) =>
        `${getApiUrl()}/files/view/${encodeURIComponent(id)}${toQueryString({ token, client: getTenantName(), isTmp, ...size })}`,
    }),
    [token],
  );
}

const removeMany = (ids: Id[]): Promise<void> => httpClient.delete("/files", { data: { ids } }).then(noop, noop);

/** Deletes stored files for good. Whoever asks goes on either way. */
export const useFilesList = () => ({ removeMany });
