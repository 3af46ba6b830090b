const flakesPerSheet = 25;
/** Returns a number from 0 to 1 for each flake, evenly distributed but without a visible pattern. */
const spread = (index: number, factor: number) => (index * factor) % 1;

/**
 * Animated snow above the menu, moved only by CSS. Each sheet is twice as high as the menu with two equal halves, so that the animation
 * repeats seamlessly.
 */
export const Snowfall = () => (
  <div aria-hidden className="pointer-events-none absolute inset-0 z-10 overflow-hidden text-art-strong opacity-45 motion-reduce:hidden">
    <Sheet firstFlake={0} className="animate-[snow_17s_linear_infinite] [--drift:14px]" />
    <Sheet firstFlake={flakesPerSheet} className="animate-[snow_11s_linear_infinite] [--drift:-14px]" />
  </div>
);

const Sheet = ({ firstFlake, className }: { firstFlake: number; className: string }) => (
  <svg className={`absolute bottom-0 h-[200%] w-full ${className}`} fill="currentColor">
    <pattern id={`snow-${firstFlake}`} width="100%" height="50%" patternUnits="userSpaceOnUse">
      {Array.from({ length: flakesPerSheet }, (_, number) => {
        const index = firstFlake + number;
        const radius = (2 + Math.round(3 * spread(index, 0.414))) / 2;
        return <circle key={index} cx={`${100 * spread(index, 0.618)}%`} cy={`${1 + 48 * spread(index, 0.733)}%`} r={radius} />;
      })}
    </pattern>
    <rect width="100%" height="100%" fill={`url(#snow-${firstFlake})`} />
  </svg>
);
