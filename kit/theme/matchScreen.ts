let printQuery: MediaQueryList | undefined;

/** Like `matchMedia`, but the result does not change while printing, so that pages keep their layout on narrow paper. */
export function matchScreen(query: string): MediaQueryList {
  printQuery ??= matchMedia("print");
  const screenQuery = matchMedia(query);
  const { get } = Object.getOwnPropertyDescriptor(MediaQueryList.prototype, "matches")!;
  let matchesScreen = screenQuery.matches;
  function readMatches() {
    const isPrinting = printQuery!.matches;
    if (!isPrinting) matchesScreen = get!.call(screenQuery);
    return matchesScreen;
  }
  return Object.defineProperty(screenQuery, "matches", { get: readMatches });
}
