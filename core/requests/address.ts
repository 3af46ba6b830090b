import { isNativeShell, isPhoneApp } from "../device/device.ts";
import { buildSettings } from "../settings.ts";
import { readPersisted } from "../state/saved.ts";

/** The address of the service. Asked anew for every request, so that a server chosen a moment ago counts. */
export function getApiUrl(): string {
  const saved = readPersisted<string | null>("state.core.api");
  const own = location.protocol.startsWith("http") ? `${location.origin}/api` : "";
  const url = saved || buildSettings.api || (isPhoneApp() ? "" : own);
  if (!url) throw new Error("The unknown host");
  if (/^https?:\/\//i.test(url)) return url;
  const scheme = /^https?:$/.test(location.protocol) ? location.protocol : "https:";
  return `${scheme}//${url.replace(/^\/\//, "")}`;
}

/** The company whose data is asked for, or nothing in a shell where none was chosen yet. */
export function getTenantName(): string | undefined {
  const chosen = readPersisted<string | null>("state.core.client") || buildSettings.client;
  if (chosen) return chosen;
  return isNativeShell() ? undefined : location.host.split(".")[0];
}
