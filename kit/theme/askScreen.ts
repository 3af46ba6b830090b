let paper: MediaQueryList | undefined;

/**
 * Asks about the window for the code of pages, which keep their shape while they are printed: on a narrow sheet, what
 * stands beside a page would be laid over it.
 */
export function matchScreen(query: string): MediaQueryList {
  paper ??= matchMedia("print");
  const asked = matchMedia(query);
  const { get } = Object.getOwnPropertyDescriptor(MediaQueryList.prototype, "matches")!;
  let last = asked.matches;
  return Object.defineProperty(asked, "matches", { get: () => (paper!.matches ? last : (last = get!.call(asked))) });
}
