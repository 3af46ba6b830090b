/** Runs a function immediately or, while the pointer is down, after its release. Moving a button during a press would cancel the click. */
export function afterPointerUp(run: () => void): void {
  if (!document.querySelector(":active")) return run();
  const listeners = new AbortController();
  function handleRelease() {
    listeners.abort();
    run();
  }
  for (const event of ["pointerup", "pointercancel"]) addEventListener(event, handleRelease, { capture: true, signal: listeners.signal });
}
