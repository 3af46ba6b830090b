/*
 * Places `Spinner` in an absolutely positioned box, so the nearest positioned ancestor decides
 * where it appears. The overlay fills that ancestor and lies over its content, while the corner
 * variant ignores pointer events, so clicks reach what is beneath.
 */
import type { CircularProgressProps } from "@mui/material/CircularProgress";
import { Spinner } from "./Spinner.tsx";

/** Covers the nearest positioned element while it loads. */
export const OverlaySpinner = ({ className = "", spinnerClasses = "" }: { className?: string; spinnerClasses?: string }) => (
  <div className={`absolute inset-0 z-20 flex items-center justify-center ${className}`}>
    <Spinner className={spinnerClasses} />
  </div>
);

type CornerSpinnerProps = { className?: string; circularProgressProps?: CircularProgressProps };

/** Shows background loading without blocking the content. */
export const CornerSpinner = ({ className = "", circularProgressProps }: CornerSpinnerProps) => (
  <div className={`pointer-events-none absolute right-2 bottom-2 z-30 flex p-1 ${className}`}>
    <Spinner {...circularProgressProps} />
  </div>
);
