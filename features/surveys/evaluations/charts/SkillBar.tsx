/**
 * Draws one bar as an SVG path with a rounded upper end, and lays a second path over that end for
 * averages.
 */
type SkillBarProps = { length: number; breadth: number; color: string; isAverage: boolean; isDimmed: boolean };

/** Draws a bar upwards from the point (0, 0). Bars of averages are pale with a solid end. */
export function SkillBar({ length, breadth, color, isAverage, isDimmed }: SkillBarProps) {
  if (length <= 0) return null;
  // Short or narrow bars get smaller corners: length 2 and breadth 24 give min(4, 2, 12) = 2, so
  // the curve ends at the base line and not below it.
  const [halfBreadth, radius] = [breadth / 2, Math.min(4, length, breadth / 2)];
  const roundedEnd = `a${radius} ${radius} 0 0 1 ${radius} ${-radius}h${breadth - 2 * radius}a${radius} ${radius} 0 0 1 ${radius} ${radius}`;
  return (
    <g
      className={`origin-bottom animate-[grow-up_200ms_ease-out] transition-opacity duration-200 [transform-box:fill-box] ${isDimmed ? "opacity-50" : ""}`}
      fill={color}
    >
      <path
        d={`M${-halfBreadth} 0V${radius - length}${roundedEnd}V0Z`}
        style={isAverage ? { fill: `color-mix(in srgb, ${color} 24%, var(--surface))` } : undefined}
      />
      {isAverage && <path d={`M${-halfBreadth} ${radius - length}${roundedEnd}Z`} />}
    </g>
  );
}
