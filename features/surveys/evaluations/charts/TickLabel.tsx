import { InfoRegular } from "@fluentui/react-icons";
import { surveyMoodFaceIcons } from "../../scale/icons.tsx";
import type { AxisTick } from "./ticks.ts";

type TickLabelProps = {
  tick: AxisTick;
  /** Horizontal alignment relative to the point (0, 0). */
  anchor?: "middle" | "end";
  /** Whether the label covers lines of the chart and needs a background. */
  isOnTop?: boolean;
};

const faceSize = 20;

/** Draws a tick label on the rating axis: a face, a word or a number. */
export function TickLabel({ tick: { text, face, hint }, anchor = "middle", isOnTop = false }: TickLabelProps) {
  const faceIcon = face === undefined ? undefined : surveyMoodFaceIcons[face];
  if (faceIcon) {
    const { icon: Face, color } = faceIcon;
    return (
      <g
        transform={`translate(${anchor === "end" ? -faceSize : -faceSize / 2} ${-faceSize / 2})`}
        style={{ color: `var(--${color}-mark)` }}
      >
        {isOnTop && <circle cx={faceSize / 2} cy={faceSize / 2} r={faceSize / 2 + 1} className="fill-surface" />}
        <Face fontSize={faceSize} />
      </g>
    );
  }
  const outlined = "fill-ink stroke-surface stroke-4 font-semibold [paint-order:stroke] [stroke-linejoin:round]";
  return (
    <>
      <text dy="0.35em" textAnchor={anchor} className={isOnTop ? outlined : "fill-muted"}>
        {text}
      </text>
      {/* the offsets leave space for the text, a number such as 0.25 */}
      {hint && (
        <g transform={`translate(${anchor === "end" ? -38 : 14} -6)`}>
          {isOnTop && <circle cx={6} cy={6} r={8} className="fill-surface" />}
          <InfoRegular fontSize={12} className="text-info" />
        </g>
      )}
    </>
  );
}
