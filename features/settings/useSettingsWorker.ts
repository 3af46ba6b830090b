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
    // visitors get only the company's name, which is still in the store after signing out
    if (hasSession || !data) void load();
  }, [url, client, hasSession]);
  // loads again after an error once the service is available again
  useChangeEffect(() => void (isConfirmed && status === "error" && load()), [isConfirmed]);
}
