import { useCallback } from "react";
import { useClientUrl } from "#core/session/useClientUrl.ts";
import type { AssignedLink, Links } from "./linkTypes.ts";

/** Returns a function that returns the URL of a link, to open or share it. */
export function useLinkUrl() {
  const clientUrl = useClientUrl();
  return useCallback(
    ({ publicPath }: Pick<Links, "publicPath">, { token }: Pick<AssignedLink, "token">) => `${clientUrl}${publicPath}/${token}`,
    [clientUrl],
  );
}
