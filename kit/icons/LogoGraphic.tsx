import type { SVGProps } from "react";

/** The product's mark: an outer and an inner V, as four open strokes. */
export const LogoGraphic = ({ className = "", ...props }: SVGProps<SVGSVGElement>) => (
  <svg
    aria-hidden
    width="84"
    height="92"
    viewBox="0 0 84 92"
    fill="none"
    stroke="currentColor"
    strokeWidth="5"
    strokeLinecap="round"
    className={`flex-none ${className}`}
    {...props}
  >
    <path d="M4 10 42 84" />
    <path d="M80 10 42 84" />
    <path d="M25 10 42 43" className="stroke-accent-ink" />
    <path d="M59 10 42 43" className="stroke-accent-ink" />
  </svg>
);
