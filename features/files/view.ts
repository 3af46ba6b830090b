import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import { getApiUrl, getTenantName } from "#core/requests/apiUrl.ts";
import { toQueryString } from "#core/requests/query.ts";
import { useAppSelector } from "#core/state/hooks.ts";

export type ViewOptions = {
  /** The area that the picture has to cover; omitted for the original size. */
  size?: { width?: number; height?: number } | undefined;
  /** Whether the file was uploaded as a temporary one (`tmp`). */
  isTmp?: boolean | undefined;
};

/** Returns the URL of a stored file for an image element. It contains the user's view token, since images send no headers. */
export function useFileView() {
  const token = useAppSelector(({ auth }) => auth.view);
  return useMemo(() => {
    const src = (id: Id, { size, isTmp }: ViewOptions = {}) =>
      `${getApiUrl()}/files/view/${encodeURIComponent(id)}${toQueryString({ token, client: getTenantName(), isTmp, ...size })}`;
    return { src, open: (id: Id) => void window.open(src(id), "_blank", "noopener,noreferrer") };
  }, [token]);
}
