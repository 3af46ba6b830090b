import { isNativeShell } from "#core/device/device.ts";

/** Schemes whose addresses run as a program in the page that follows them. */
const running = new Set(["javascript:", "vbscript:", "data:"]);

/** Browsers drop blanks in front of an address and line breaks within it, so they must not hide a scheme. */
const asRead = (address: string) => address.replace(/^[\0-\x20]+|[\t\n\r]/g, "");

/**
 * Where an address that a user wrote leads, for links, frames and new windows; none if following it would run a script.
 * What begins like a host ("www.example.com/page") is one, and no page of ours.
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

/** The same for frames, into which a page of ours would load the whole client once more. */
export function frameAddress(written: unknown): string | undefined {
  const address = safeAddress(written);
  return address && URL.parse(address, location.href)?.origin !== location.origin ? address : undefined;
}

/** Native shells have one window, and in it the client's own pages stand behind the "#". Elsewhere none is meant. */
export function clientPath(address: string): string | undefined {
  if (!isNativeShell() || !/^(#|\/(?![/\\]))/.test(address)) return undefined;
  const [, page = ""] = location.hash.split("#");
  return address.startsWith("#") ? `#${page}${address}` : `#${address}`;
}
