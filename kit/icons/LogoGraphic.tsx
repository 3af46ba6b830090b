import type { SVGProps } from "react";

/** The product's mark: an outer and an inner V, as four open strokes. */
export const logoStrokes = ["M4 10 42 84", "M80 10 42 84", "M25 10 42 43", "M59 10 42 43"];
export const logoFrame = { "aria-hidden": true, viewBox: "0 0 84 92", fill: "none", strokeWidth: 5, strokeLinecap: "round" } as const;

export const LogoGraphic = ({ className = "", ...props }: SVGProps<SVGSVGElement>) => (
  <svg {...logoFrame} width="84" height="92" stroke="currentColor" className={`flex-none ${className}`} {...props}>
    {logoStrokes.map((stroke, index) => (
      <path key={stroke} d={stroke} className={index > 1 ? "stroke-accent-ink" : undefined} />
    ))}
  </svg>
);
