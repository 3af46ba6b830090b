/*
 * Renders an icon in a muted span that triggers its tooltip, or nothing when no icon is given. A
 * string title also becomes the icon's accessible name through `ClampedTooltip`.
 */
import type { ReactNode } from "react";
import type { IconComponent } from "#core/feature.ts";
import { ClampedTooltip } from "./ClampedTooltip.tsx";

type ActionIconProps = {
  icon?: IconComponent;
  /** Palette colour, such as "lime". */
  color?: string;
  title?: ReactNode;
  /**
   * Goes to the icon itself, not to the span around it.
   */
  className?: string;
};

/** Icon with a tooltip. */
export const ActionIcon = ({ icon: Icon, color, title, className = "" }: ActionIconProps) =>
  Icon && (
    <ClampedTooltip title={title}>
      <span className="inline-flex flex-none text-muted" style={color ? { color: `var(--${color}-mark)` } : undefined}>
        <Icon fontSize={16} className={className} />
      </span>
    </ClampedTooltip>
  );
