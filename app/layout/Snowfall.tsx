import type { CSSProperties } from "react";

const flakes = 50;
/** Spreads the flakes evenly without looking like a pattern. */
const spread = (index: number, factor: number) => (index * factor) % 1;

function fall(flake: HTMLElement | null) {
  if (!flake || matchMedia("(prefers-reduced-motion: reduce)").matches) return;
  const height = flake.parentElement!.clientHeight;
  const top = flake.offsetTop;
  const duration = 9000 + 9000 * spread(flake.offsetLeft, 0.618);
  const drift = flake.offsetLeft % 2 ? 14 : -14;
  const falling = flake.animate(
    [
      { transform: `translate(0, ${-top - 8}px)` },
      { transform: `translate(${drift}px, ${height / 2 - top}px)` },
      { transform: `translate(0, ${height - top}px)` },
    ],
    { duration, iterations: Infinity, delay: (-duration * top) / height },
  );
  return () => falling.cancel();
}

/** Snow over the menu. Each flake is moved by the browser alone, so that it costs the page nothing. */
export const Snowfall = () => (
  <div aria-hidden className="pointer-events-none absolute inset-0 z-10 overflow-hidden">
    {Array.from({ length: flakes }, (_, index) => {
      const size = 2 + Math.round(3 * spread(index, 0.414));
      const place: CSSProperties = {
        left: `${100 * spread(index, 0.618)}%`,
        top: `${100 * spread(index, 0.733)}%`,
        width: size,
        height: size,
      };
      return <i key={index} ref={fall} className="absolute rounded-full bg-art-strong opacity-70" style={place} />;
    })}
  </div>
);
