import { isNativeShell } from "#core/device/device.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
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

  useEffectOn(() => {
    // the native app has no service address until a company is selected
    if (isNativeShell() && !url && !client) return;
    // visitors only need the company's name, which is still in the store after signing out
    const hasCompanyName = !!data;
    if (hasSession || !hasCompanyName) void load();
  }, [url, client, hasSession]);
  // a session can only be confirmed while the service is available, so a failed request is repeated then
  useEffectOn(() => void (isConfirmed && status === "error" && load()), [isConfirmed]);
}
