/** Addresses come from what others wrote, and some schemes start programs: only these are handed to the system. */
const harmless = new Set(["http:", "https:", "mailto:", "tel:"]);

export const isHarmless = (address: string) => harmless.has(URL.parse(address)?.protocol ?? "");

/** Whether both belong to the same pages. The scheme of the window has no origin that could be compared. */
export function isBeside(address: string, other: string): boolean {
  const [one, two] = [URL.parse(address), URL.parse(other)];
  return !!one && one.protocol === two?.protocol && one.host === two.host;
}
