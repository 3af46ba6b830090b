/*
 * Draws the backdrop of the welcome panel as an SVG with a honeycomb grid, one filled cell and two
 * lines, plus a dotted patch in the corner. The mask shows the grid fully at the bottom and fades
 * it out at 42% of the height: 378 of 900 units, so nothing of it is visible above y = 522. The
 * lines consist of relative steps, and their `end` must be updated along with the path: the first
 * starts at -70, 850, moves 779.5 right and 90 up, and so ends at 709.5, 760.
 */
import { cellPath, honeycombPath } from "#kit/icons/honeycomb.ts";

/**
 * Position and size of the grid in units of the 792 by 900 view box. The negative `left` starts it
 * outside the left edge. The lines, their end points and the filled cell have coordinates of their
 * own, so moving the grid means moving them by the same amount.
 */
const [left, top, columns, rows] = [-121.9, 340, 10, 8];
/**
 * The arguments are constant, so the path is built once when the module loads and reused by every
 * render.
 */
const cells = honeycombPath(left, top, columns, rows);

/** Two lines along the edges of the cells, each with its end point. */
const trails = [
  {
    color: "var(--art-strong)",
    end: [709.5, 760],
    path: "M-70 850l41.6-24q10.4-6 20.8 0l31.2 18q10.4 6 20.8 0l31.1-18q10.4-6 20.8 0l31.2 18q10.4 6 20.8 0l31.2-18q10.4-6 20.7 0l31.2 18q10.4 6 20.8 0l31.2-18q10.4-6 20.8 0l31.1 18q10.4 6 20.8 0l31.2-18q10.4-6 20.8 0l31.2 18q10.4 6 20.7 0l31.2-18q10.4-6 10.4-18v-36q0-12 10.4-18l31.2-18q10.4-6 20.8 0l31.1 18q10.4 6 20.8 0l31.2-18q10.4-6 20.8 0l41.6 24",
  },
  {
    color: "var(--accent-mark)",
    end: [605.5, 580],
    path: "M-18 760l41.6-24q10.4-6 20.8 0l31.1 18q10.4 6 20.8 0l31.2-18q10.4-6 20.8 0l31.2 18q10.4 6 20.7 0l31.2-18q10.4-6 10.4-18v-36q0-12 10.4-18l31.2-18q10.4-6 20.8 0l31.1 18q10.4 6 20.8 0l31.2-18q10.4-6 20.8 0l31.2 18q10.4 6 20.7 0l31.2-18q10.4-6 10.4-18v-36q0-12 10.4-18l31.2-18q10.4-6 20.8 0l41.5 24",
  },
];

/** Decorates the welcome panel with a grid that fades out, two lines and dots. */
export const AuthBackground = () => (
  <>
    <svg viewBox="0 0 792 900" preserveAspectRatio="xMinYMax slice" fill="none" aria-hidden className="absolute inset-0 size-full">
      <defs>
        <linearGradient id="auth-fade" x1="0" y1="1" x2="0" y2="0">
          <stop stopColor="#fff" />
          <stop offset=".2" stopColor="#fff" stopOpacity=".8" />
          <stop offset=".42" stopColor="#fff" stopOpacity="0" />
        </linearGradient>
        <mask id="auth-cells">
          <rect width="792" height="900" fill="url(#auth-fade)" />
        </mask>
        {trails.map(({ color }, index) => (
          <linearGradient key={color} id={`auth-trail-${index}`}>
            <stop stopColor={color} stopOpacity="0" />
            <stop offset=".5" stopColor={color} />
          </linearGradient>
        ))}
      </defs>
      <path d={cells} className="stroke-art" mask="url(#auth-cells)" />
      <path d={cellPath(553.5, 610)} className="fill-accent-soft" />
      {trails.map(({ color, end: [x, y], path }, index) => (
        <g key={color} strokeWidth="2" strokeLinecap="round">
          <path d={path} stroke={`url(#auth-trail-${index})`} />
          <circle cx={x} cy={y} r="5" stroke={color} className="fill-canvas" />
        </g>
      ))}
    </svg>
    <div
      aria-hidden
      className="absolute top-0 right-0 h-28 w-34 bg-[radial-gradient(circle,var(--art)_1px,transparent_1.5px)] bg-size-[16px_16px]"
    />
  </>
);
