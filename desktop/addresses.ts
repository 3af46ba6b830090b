/** Addresses come from what others wrote, and some schemes start programs: only these are handed to the system. */
const harmless = new Set(["http:", "https:", "mailto:", "tel:"]);

export const isHarmless = (address: string) => harmless.has(URL.parse(address)?.protocol ?? "");

/** Whether both lead to the same document, in which all pages of the client stand behind the "#". */
export function isSameDocument(address: string, other: string): boolean {
  const [one, two] = [URL.parse(address), URL.parse(other)];
  return !!one && one.protocol === two?.protocol && one.host === two.host && one.pathname === two.pathname;
}
