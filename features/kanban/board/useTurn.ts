import { useEffect, useState } from "react";
import { flushSync } from "react-dom";

/** Maximum rendering time per frame in milliseconds. */
const share = 6;
const waiting = new Set<() => void>();

function drawSome() {
  const start = performance.now();
  for (const draw of waiting) {
    waiting.delete(draw);
    flushSync(draw);
    if (performance.now() - start > share) break;
  }
  if (waiting.size > 0) requestAnimationFrame(drawSome);
}

/**
 * Returns whether a component may render now. Many that appear at once are spread over several frames, so that the page stays responsive.
 */
export function useStaggeredRender(isFirst: boolean): boolean {
  const [isDue, setDue] = useState(isFirst);
  useEffect(() => {
    if (isDue) return;
    const draw = () => setDue(true);
    if (waiting.size === 0) requestAnimationFrame(drawSome);
    waiting.add(draw);
    return () => void waiting.delete(draw);
  }, [isDue]);
  return isDue;
}
