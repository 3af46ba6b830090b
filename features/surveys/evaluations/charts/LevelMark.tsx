import { InfoRegular } from "@fluentui/react-icons";
import { surveyMoodFaceIcons } from "../../scale/icons.tsx";
import type { Level } from "./levels.ts";

type LevelMarkProps = {
  level: Level;
  /** Horizontal alignment relative to the point (0, 0). */
  anchor?: "middle" | "end";
  /** Whether the label covers lines of the chart and needs a background. */
  isOnTop?: boolean;
};

const size = 20;

/** Draws a tick label on the rating axis: a face, a word or a number. */
export function LevelMark({ level: { text, face, hint }, anchor = "middle", isOnTop = false }: LevelMarkProps) {
  const known = face === undefined ? undefined : surveyMoodFaceIcons[face];
  if (known) {
    const { icon: Face, color } = known;
    return (
      <g transform={`translate(${anchor === "end" ? -size : -size / 2} ${-size / 2})`} style={{ color: `var(--${color}-mark)` }}>
        {isOnTop && <circle cx={size / 2} cy={size / 2} r={size / 2 + 1} className="fill-surface" />}
        <Face fontSize={size} />
      </g>
    );
  }
  const ground = "fill-ink stroke-surface stroke-4 font-semibold [paint-order:stroke] [stroke-linejoin:round]";
  return (
    <>
      <text dy="0.35em" textAnchor={anchor} className={isOnTop ? ground : "fill-muted"}>
        {text}
      </text>
      {hint && (
        <g transform={`translate(${anchor === "end" ? -38 : 14} -6)`}>
          {isOnTop && <circle cx={6} cy={6} r={8} className="fill-surface" />}
          <InfoRegular fontSize={12} className="text-info" />
        </g>
      )}
    </>
  );
}
