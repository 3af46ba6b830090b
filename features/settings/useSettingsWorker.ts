import { isNativeShell } from "#core/device/device.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { useApiConfig } from "#core/state/useApiConfig.ts";
import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { useSettings, useSettingsResponse } from "./store.ts";

/** Loads the company's settings and keeps them up to date. Visitors get only the company's name for the sign-in page. */
export function useSettingsWorker() {
  const { data, status, load } = useSettings();
  const { url, client } = useApiConfig();
  const hasSession = useAppSelector(({ auth }) => !!auth.token);
  const isConfirmed = useAppSelector(({ auth }) => auth.checked);
  useRecordWorker("settings", useSettingsResponse(), { "settings:item.update": () => void load(), [streamReopened]: () => void load() });

  useChangeEffect(() => {
    // the native app has no service address until a company is selected
    if (isNativeShell() && !url && !client) return;
    // after signing out, nothing needs to be loaded: the company's name is still in the store
    if (hasSession || !data) void load();
  }, [url, client, hasSession]);
  // a confirmed session means that the service is available again, so a failed request is repeated
  useChangeEffect(() => void (isConfirmed && status === "error" && load()), [isConfirmed]);
}
