let printQuery: MediaQueryList | undefined;

/** Like `matchMedia`, but ignores the width of paper, so that pages keep their layout when printed. */
export function matchScreen(query: string): MediaQueryList {
  printQuery ??= matchMedia("print");
  const screenQuery = matchMedia(query);
  const { get } = Object.getOwnPropertyDescriptor(MediaQueryList.prototype, "matches")!;
  let last = screenQuery.matches;
  return Object.defineProperty(screenQuery, "matches", { get: () => (printQuery!.matches ? last : (last = get!.call(screenQuery))) });
}
