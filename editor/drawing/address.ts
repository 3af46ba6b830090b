import { isNativeShell } from "#core/device/device.ts";

/** URL schemes that run scripts. */
const running = new Set(["javascript:", "vbscript:", "data:"]);

/** Removes whitespace that browsers ignore, because it could hide a scheme. */
const asRead = (address: string) => address.replace(/^[\0-\x20]+|[\t\n\r]/g, "");

/**
 * Returns a user's URL for links, frames and new windows, or undefined if it would run a script. Text that begins like a host
 * ("www.example.com/page") is an external URL.
 */
export function safeAddress(written: unknown): string | undefined {
  if (typeof written !== "string") return undefined;
  const address = asRead(written);
  if (!address) return undefined;
  const hasScheme = /^[a-z][a-z\d+.-]*:(?!\d+(\/|$))/i.test(address);
  const full = hasScheme || /^[/\\#?.]/.test(address) ? address : `https://${address}`;
  const url = URL.parse(full, "https://here.invalid");
  return url && !running.has(url.protocol) ? full : undefined;
}

/** Returns the URL for a frame. Pages of the client are excluded, because they would load the whole client again. */
export function frameAddress(written: unknown): string | undefined {
  const address = safeAddress(written);
  return address && URL.parse(address, location.href)?.origin !== location.origin ? address : undefined;
}

/** Returns the path of a client page in native shells, which route by hash in a single window. Elsewhere, returns undefined. */
export function clientPath(address: string): string | undefined {
  if (!isNativeShell() || !/^(#|\/(?![/\\]))/.test(address)) return undefined;
  const [, page = ""] = location.hash.split("#");
  return address.startsWith("#") ? `#${page}${address}` : `#${address}`;
}
