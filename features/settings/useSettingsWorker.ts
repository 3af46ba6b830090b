import { useEffect } from "react";
import { isNativeShell } from "#core/device/device.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { useApiConfig } from "#core/state/useApiConfig.ts";
import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { useSettings, useSettingsResponse } from "./store.ts";

/** Keeps the company's settings at hand, signed in or not. */
export function useSettingsWorker() {
  const { status, load } = useSettings();
  const { url, client } = useApiConfig();
  const isSignedIn = useAppSelector(({ auth }) => auth.checked);
  useRecordWorker("settings", useSettingsResponse(), { "settings:item.update": () => void load() });

  // a native shell has nobody to ask before a company was chosen
  useEffect(() => void ((!isNativeShell() || url || client) && load()), [url, client]);
  // what could not be had while the service was away is missed from now on
  useEffect(() => void (isSignedIn && status === "error" && load()), [isSignedIn]);
}
