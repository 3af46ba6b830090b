import { isNativeShell } from "#core/device/device.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { useApiConfig } from "#core/state/useApiConfig.ts";
import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { useSettings, useSettingsResponse } from "./store.ts";

/** Keeps the company's settings at hand: all of them for its people, its name for the sign-in page. */
export function useSettingsWorker() {
  const { data, status, load } = useSettings();
  const { url, client } = useApiConfig();
  const hasSession = useAppSelector(({ auth }) => !!auth.token);
  const isConfirmed = useAppSelector(({ auth }) => auth.checked);
  useRecordWorker("settings", useSettingsResponse(), { "settings:item.update": () => void load(), [streamReopened]: () => void load() });

  useChangeEffect(() => {
    // a native shell has nobody to ask before a company was chosen
    if (isNativeShell() && !url && !client) return;
    // signing out leaves the name, which is all that a visitor gets; an expired session has brought nothing yet
    if (hasSession || !data) void load();
  }, [url, client, hasSession]);
  // what could not be had while the service was away is asked for once it is back
  useChangeEffect(() => void (isConfirmed && status === "error" && load()), [isConfirmed]);
}
