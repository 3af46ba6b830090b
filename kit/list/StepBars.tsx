import type { PaletteColor } from "#common/kinds.ts";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";

type StepBarsProps = {
  steps: readonly { id: string; name?: string | null; color: PaletteColor }[];
  /** Wraps to several lines. Otherwise, the bars share one line, which scrolls if necessary. */
  wraps?: boolean;
  className?: string;
};

/** Progress with one bar per step. */
export const StepBars = ({ steps, wraps = false, className = "" }: StepBarsProps) => (
  <span className={`flex min-w-0 gap-1 ${wraps ? "flex-wrap" : "overflow-x-auto [scrollbar-width:none]"} ${className}`}>
    {steps.map(({ id, name, color }) => (
      <ClampedTooltip key={id} title={name}>
        <i
          role="img"
          className="h-1.5 w-5 min-w-1 rounded-xs bg-edge"
          style={color === "gray" ? undefined : { background: `var(--${color}-mark)` }}
        />
      </ClampedTooltip>
    ))}
  </span>
);
