/** URL schemes that may be passed to the system. URLs are written by users, and other schemes can start programs. */
const harmless = new Set(["http:", "https:", "mailto:", "tel:"]);

export const isHarmless = (address: string) => harmless.has(URL.parse(address)?.protocol ?? "");

/** Checks whether two URLs differ only in their hash, which contains the client's path. */
export function isSameDocument(address: string, other: string): boolean {
  const [one, two] = [URL.parse(address), URL.parse(other)];
  return !!one && one.protocol === two?.protocol && one.host === two.host && one.pathname === two.pathname;
}
