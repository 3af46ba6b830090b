import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import { getApiUrl, getTenantName } from "#core/requests/address.ts";
import { toQueryString } from "#core/requests/query.ts";
import { useAppSelector } from "#core/state/hooks.ts";

export type ViewOptions = {
  /** What the picture is to cover; without it comes the whole one. */
  size?: { width?: number; height?: number } | undefined;
  isTmp?: boolean | undefined;
};

/** The address of a stored file for an image element, which sends no headers: it carries the reader's view token. */
export function useFileView() {
  const token = useAppSelector(({ auth }) => auth.view);
  return useMemo(() => {
    const src = (id: Id, { size, isTmp }: ViewOptions = {}) =>
      `${getApiUrl()}/files/view/${encodeURIComponent(id)}${toQueryString({ token, client: getTenantName(), isTmp, ...size })}`;
    return { src, open: (id: Id) => void window.open(src(id), "_blank", "noopener,noreferrer") };
  }, [token]);
}
