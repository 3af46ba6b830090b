let paper: MediaQueryList | undefined;

/** Like `matchMedia`, but ignores the width of paper, so that pages keep their layout when printed. */
export function matchScreen(query: string): MediaQueryList {
  paper ??= matchMedia("print");
  const asked = matchMedia(query);
  const { get } = Object.getOwnPropertyDescriptor(MediaQueryList.prototype, "matches")!;
  let last = asked.matches;
  return Object.defineProperty(asked, "matches", { get: () => (paper!.matches ? last : (last = get!.call(asked))) });
}
