/**
 * Asks about the window for the code of pages, which keep their shape while they are printed: on a narrow sheet, what
 * stands beside a page would be laid over it.
 */
export function askScreen(query: string): MediaQueryList {
  const [paper, window, asked] = [matchMedia("print"), matchMedia(query), matchMedia(query)];
  let last = window.matches;
  return Object.defineProperty(asked, "matches", { get: () => (paper.matches ? last : (last = window.matches)) });
}
