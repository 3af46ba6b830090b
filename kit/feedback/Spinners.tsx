import type { CircularProgressProps } from "@mui/material/CircularProgress";
import { Spinner } from "./Spinner.tsx";

/** Lies over the nearest positioned box, which has to wait. */
export const OverlaySpinner = ({ className = "", spinnerClasses = "" }: { className?: string; spinnerClasses?: string }) => (
  <div className={`absolute inset-0 z-20 flex items-center justify-center ${className}`}>
    <Spinner className={spinnerClasses} />
  </div>
);

type CornerSpinnerProps = { className?: string; circularProgressProps?: CircularProgressProps };

/** Something loads in the background; the box stays usable. */
export const CornerSpinner = ({ className = "", circularProgressProps }: CornerSpinnerProps) => (
  <div className={`pointer-events-none absolute right-2 bottom-2 z-30 flex p-1 ${className}`}>
    <Spinner {...circularProgressProps} />
  </div>
);
