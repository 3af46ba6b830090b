/** Resolves after the next paint, or after a timeout on hidden pages, which have no animation frames. */
export const afterPaint = () =>
  new Promise<void>((resolve) => (document.hidden ? setTimeout(resolve) : requestAnimationFrame(() => setTimeout(resolve))));
