/** URL schemes that may be passed to the system. URLs are written by users, and other schemes can start programs. */
const safeSchemes = new Set(["http:", "https:", "mailto:", "tel:"]);

export const isSafeUrl = (url: string) => safeSchemes.has(URL.parse(url)?.protocol ?? "");

/** Checks whether two URLs load the same document. All pages of the client do, because their paths are in the hash. */
export function isSameDocument(url: string, other: string): boolean {
  const [one, two] = [URL.parse(url), URL.parse(other)];
  return !!one && one.protocol === two?.protocol && one.host === two.host && one.pathname === two.pathname;
}
