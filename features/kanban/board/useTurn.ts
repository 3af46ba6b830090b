import { useEffect, useState } from "react";
import { flushSync } from "react-dom";

/** So long, in milliseconds, a frame may draw. */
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
 * Whether it is a part's turn to be drawn. Many that come at once are spread over as many frames as the processor needs, so
 * that nothing else has to wait for them.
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
