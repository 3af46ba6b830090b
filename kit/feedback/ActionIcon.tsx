import type { ReactNode } from "react";
import type { IconComponent } from "#core/feature.ts";
import { ClampedTooltip } from "./ClampedTooltip.tsx";

type ActionIconProps = {
  icon?: IconComponent;
  /** A colour of the palette, such as "lime", which records bring along. */
  color?: string;
  title?: ReactNode;
  className?: string;
};

/** An icon that tells something, with its words in the tooltip. */
export const ActionIcon = ({ icon: Icon, color, title, className = "" }: ActionIconProps) =>
  Icon && (
    <ClampedTooltip title={title}>
      <span className="inline-flex flex-none text-muted" style={color ? { color: `var(--${color}-mark)` } : undefined}>
        <Icon fontSize={16} className={className} />
      </span>
    </ClampedTooltip>
  );
