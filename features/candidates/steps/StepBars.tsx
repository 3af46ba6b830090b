import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import type { HiringEntry } from "../store.ts";
import { stepsOf } from "./steps.ts";

/** How far somebody has come on the way through a vacancy: a bar for each step. */
export const StepBars = ({ of, className = "" }: { of: HiringEntry; className?: string }) => (
  <span className={`flex min-w-0 gap-1 ${className}`}>
    {stepsOf(of).map(({ step, color }) => (
      <ClampedTooltip key={step.id} title={step.name}>
        <i
          role="img"
          className="h-1.5 w-5 min-w-1 rounded-xs bg-edge"
          style={color === "gray" ? undefined : { background: `var(--${color}-mark)` }}
        />
      </ClampedTooltip>
    ))}
  </span>
);
