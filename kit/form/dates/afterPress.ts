/**
 * Runs something at once or, while something is being pressed, on release: a button that has moved meanwhile, as where a
 * message above it has gone, would not be pressed at all.
 */
export function afterPress(run: () => void): void {
  if (!document.querySelector(":active")) return run();
  const once = new AbortController();
  const release = () => {
    once.abort();
    run();
  };
  for (const end of ["pointerup", "pointercancel"]) window.addEventListener(end, release, { capture: true, signal: once.signal });
}
