import { useCallback } from "react";
import type { Id } from "#common/api.ts";
import { isPhoneApp } from "#core/device/device.ts";
import { getApiUrl, getTenantName } from "#core/requests/address.ts";
import { addressOf, post } from "#core/requests/ask.ts";
import { toErrorResult } from "#core/requests/errors.ts";
import { toQueryString } from "#core/requests/query.ts";
import { useAppDispatch } from "#core/state/hooks.ts";
import { files } from "./store.ts";

type Shell = { cordova?: { InAppBrowser?: { open: (url: string, target: string) => void } } };

/** The service answers with an attachment, so the page stays. In the phone shell only the system's browser can keep a file. */
function follow(address: string) {
  const { InAppBrowser } = (globalThis as Shell).cordova ?? {};
  if (isPhoneApp() && InAppBrowser) return InAppBrowser.open(address, "_system");
  Object.assign(document.createElement("a"), { href: address, download: "", referrerPolicy: "no-referrer" }).click();
}

/** Downloads a stored file. Each time asks for a token of its own, which lets one person load one file once. */
export function useFileDownload() {
  const dispatch = useAppDispatch();
  return useCallback(
    async (id: Id) => {
      const path = ["files", "download", id];
      try {
        const { result: token } = await post<string>(path, {});
        follow(`${getApiUrl()}${addressOf(path)}${toQueryString({ token, client: getTenantName() })}`);
      } catch (failure) {
        dispatch(files.item.actions.touchResponse({ type: "error", data: toErrorResult(failure).error }));
      }
    },
    [dispatch],
  );
}
