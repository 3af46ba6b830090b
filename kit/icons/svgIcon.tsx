import type { ReactNode, SVGProps } from "react";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";

export type IconProps = SVGProps<SVGSVGElement> & { tooltip?: string; size?: string | number };

/** Creates an icon that by default has the size and colour of the surrounding text, like those of the icon set. */
export const svgIcon = (
  viewBoxSize: number | [width: number, height: number],
  drawing: ReactNode,
  svgProps: SVGProps<SVGSVGElement> = {},
) =>
  function Icon({ tooltip, size: edge, ...props }: IconProps) {
    const [width, height] = [viewBoxSize, viewBoxSize].flat();
    const icon = (
      <svg
        aria-hidden
        width="1em"
        height="1em"
        fill="currentColor"
        viewBox={`0 0 ${width} ${height}`}
        {...svgProps}
        {...props}
        {...(edge && { width: edge, height: edge })}
      >
        {drawing}
      </svg>
    );
    return tooltip ? (
      <ClampedTooltip title={tooltip}>
        <span className="inline-flex">{icon}</span>
      </ClampedTooltip>
    ) : (
      icon
    );
  };
