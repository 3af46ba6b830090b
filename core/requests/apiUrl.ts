import { isNativeShell, isPhoneApp } from "../device/device.ts";
import { buildSettings } from "../settings.ts";
import { readPersisted } from "../state/saved.ts";

/** Completes a URL that may lack the scheme: "acme.example/api" or "//acme.example/api". */
export function withScheme(url: string): string {
  if (/^https?:\/\//i.test(url)) return url;
  const scheme = /^https?:$/.test(location.protocol) ? location.protocol : "https:";
  return `${scheme}//${url.replace(/^\/\//, "")}`;
}

/** Returns the service's URL. Read for every request, because the user can change the server. */
export function getApiUrl(): string {
  const saved = readPersisted<string | null>("state.core.api");
  const ownUrl = location.protocol.startsWith("http") ? `${location.origin}/api` : "";
  const url = saved || buildSettings.api || (isPhoneApp() ? "" : ownUrl);
  if (!url) throw new Error("No service is selected");
  return withScheme(url);
}

/** Returns the company's name, or undefined in a shell without a selected company. */
export function getTenantName(): string | undefined {
  const selected = readPersisted<string | null>("state.core.client") || buildSettings.client;
  if (selected) return selected;
  return isNativeShell() ? undefined : location.host.split(".")[0];
}
