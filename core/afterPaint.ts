/** Lets the page be drawn first. A page that nobody sees is drawn by no frame. */
export const afterPaint = () =>
  new Promise<void>((resolve) => (document.hidden ? setTimeout(resolve) : requestAnimationFrame(() => setTimeout(resolve))));
