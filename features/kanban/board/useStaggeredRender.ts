import { useEffect, useState } from "react";
import { flushSync } from "react-dom";

/** Maximum rendering time per frame in milliseconds. */
const frameBudget = 6;
const queue = new Set<() => void>();

function renderSome() {
  const start = performance.now();
  for (const render of queue) {
    queue.delete(render);
    flushSync(render);
    if (performance.now() - start > frameBudget) break;
  }
  if (queue.size > 0) requestAnimationFrame(renderSome);
}

/**
 * Returns whether a component may render now. If many components appear at once, they render over several frames, so that the page stays
 * responsive.
 */
export function useStaggeredRender(isImmediate: boolean): boolean {
  const [canRender, setCanRender] = useState(isImmediate);
  useEffect(() => {
    if (canRender) return;
    const render = () => setCanRender(true);
    if (queue.size === 0) requestAnimationFrame(renderSome);
    queue.add(render);
    return () => void queue.delete(render);
  }, [canRender]);
  return canRender;
}
