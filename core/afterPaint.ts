/** Runs after the next paint. Hidden pages have no animation frames, so a timeout replaces them there. */
export const afterPaint = () =>
  new Promise<void>((resolve) => (document.hidden ? setTimeout(resolve) : requestAnimationFrame(() => setTimeout(resolve))));
