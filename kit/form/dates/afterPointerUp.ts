/** Runs a function immediately or, while the pointer is down, after its release. Moving a button during a press would cancel the click. */
export function afterPointerUp(run: () => void): void {
  if (!document.querySelector(":active")) return run();
  const once = new AbortController();
  const release = () => {
    once.abort();
    run();
  };
  for (const end of ["pointerup", "pointercancel"]) window.addEventListener(end, release, { capture: true, signal: once.signal });
}
