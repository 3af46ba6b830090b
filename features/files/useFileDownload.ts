import { useCallback } from "react";
import type { Id } from "#common/api.ts";
import { isPhoneApp } from "#core/device/device.ts";
import { getApiUrl, getTenantName } from "#core/requests/apiUrl.ts";
import { encodePath, post } from "#core/requests/requests.ts";
import { toErrorResult } from "#core/requests/errors.ts";
import { toQueryString } from "#core/requests/query.ts";
import { useAppDispatch } from "#core/state/hooks.ts";
import { files } from "./store.ts";

type Shell = { cordova?: { InAppBrowser?: { open: (url: string, target: string) => void } } };

/** Opens a download, which leaves the page open. In the phone app only the system's browser can save a file. */
function openDownload(url: string) {
  const { InAppBrowser } = (globalThis as Shell).cordova ?? {};
  if (isPhoneApp() && InAppBrowser) return InAppBrowser.open(url, "_system");
  Object.assign(document.createElement("a"), { href: url, download: "", referrerPolicy: "no-referrer" }).click();
}

/** Downloads a stored file. Each download requests a single-use token. */
export function useFileDownload() {
  const dispatch = useAppDispatch();
  return useCallback(
    async (id: Id) => {
      const path = ["files", "download", id];
      try {
        const { result: token } = await post<string | null>(path, {});
        if (!token) throw new Error("The response contains no token");
        openDownload(`${getApiUrl()}${encodePath(path)}${toQueryString({ token, client: getTenantName() })}`);
      } catch (failure) {
        dispatch(files.item.actions.touchResponse({ type: "error", data: toErrorResult(failure).error }));
      }
    },
    [dispatch],
  );
}
