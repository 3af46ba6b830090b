type SkillBarProps = { length: number; breadth: number; color: string; isAverage: boolean; isPale: boolean };

/** Draws a bar upwards from the point (0, 0). Bars of averages are pale with a solid end. */
export function SkillBar({ length, breadth, color, isAverage, isPale }: SkillBarProps) {
  if (length <= 0) return null;
  const [side, round] = [breadth / 2, Math.min(4, length, breadth / 2)];
  const end = `a${round} ${round} 0 0 1 ${round} ${-round}h${breadth - 2 * round}a${round} ${round} 0 0 1 ${round} ${round}`;
  return (
    <g
      className={`origin-bottom animate-[grow-up_200ms_ease-out] transition-opacity duration-200 [transform-box:fill-box] ${isPale ? "opacity-50" : ""}`}
      fill={color}
    >
      <path
        d={`M${-side} 0V${round - length}${end}V0Z`}
        style={isAverage ? { fill: `color-mix(in srgb, ${color} 24%, var(--surface))` } : undefined}
      />
      {isAverage && <path d={`M${-side} ${round - length}${end}Z`} />}
    </g>
  );
}
