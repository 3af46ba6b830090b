/*
 * Draws the logo as an inline SVG with one path per stroke, whose own props take precedence over
 * what it inherits from the svg element.
 */
import type { SVGProps } from "react";

/** Logo: an outer and an inner V, as four strokes. */
const strokes = { path1: "M4 10 42 84", path2: "M80 10 42 84", path3: "M25 10 42 43", path4: "M59 10 42 43" };
type Stroke = keyof typeof strokes;

type LogoGraphicProps = SVGProps<SVGSVGElement> & {
  /** Props of single strokes. */
  paths?: Partial<Record<Stroke, Pick<SVGProps<SVGPathElement>, "className" | "stroke">>>;
};

const inner = { className: "stroke-accent-ink" };

/**
 * Passing `paths` replaces the default as a whole, so the inner strokes then lose their accent
 * colour unless it is given again. Other props override the size and view box, while `className`
 * is added to the default class.
 */
export const LogoGraphic = ({ className = "", paths = { path3: inner, path4: inner }, ...props }: LogoGraphicProps) => (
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
    {Object.entries(strokes).map(([name, drawing]) => (
      <path key={name} d={drawing} {...paths[name as Stroke]} />
    ))}
  </svg>
);
