import { isNativeShell } from "#core/device/device.ts";
import { completeUrl } from "#kit/markdown/safety.ts";

/** URL schemes that run scripts. */
const scriptSchemes = new Set(["javascript:", "vbscript:", "data:"]);

/** Removes whitespace that browsers ignore, because it could hide a scheme. */
const normalizeUrl = (url: string) => url.replace(/^[\0-\x20]+|[\t\n\r]/g, "");

/**
 * Returns a user's URL for links, frames and new windows, or undefined if it would run a script. Text that begins like a host
 * ("www.example.com/page") is an external URL, and an email address a "mailto:" link.
 */
export function safeUrl(value: unknown): string | undefined {
  if (typeof value !== "string") return undefined;
  const text = normalizeUrl(value);
  if (!text) return undefined;
  const full = completeUrl(text);
  const parsed = URL.parse(full, "https://here.invalid");
  return parsed && !scriptSchemes.has(parsed.protocol) ? full : undefined;
}

/** Returns the URL for a frame. Pages of the client are excluded, because they would load the whole client again. */
export function frameUrl(value: unknown): string | undefined {
  const url = safeUrl(value);
  return url && URL.parse(url, location.href)?.origin !== location.origin ? url : undefined;
}

/**
 * Returns the path for a link to a page of the client in native shells, which route by hash in a single window. Returns undefined for other
 * links, and in browsers.
 */
export function clientPath(url: string): string | undefined {
  // Such as "/page" or "#block", but not "//example.com".
  const isClientPage = /^(#|\/(?![/\\]))/.test(url);
  if (!isNativeShell() || !isClientPage) return undefined;
  const [, page = ""] = location.hash.split("#");
  return url.startsWith("#") ? `#${page}${url}` : `#${url}`;
}
