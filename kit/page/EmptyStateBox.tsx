/*
 * Shows a centred message with an optional icon in a hexagon, where the reason selects the colours
 * and the outline.
 */
import type { ReactNode } from "react";
import { Spinner } from "../feedback/Spinner.tsx";

/**
 * Drawn for the 52 by 58 `viewBox` below, with a quadratic curve rounding each corner. The path,
 * the `viewBox` and the size of the element around it must change together, or the outline is cut
 * off or scaled.
 */
const hexagon =
  "M22,4.3Q26,2 30,4.3L45.4,13.2Q49.4,15.5 49.4,20.1L49.4,37.9Q49.4,42.5 45.4,44.8L30,53.7Q26,56 22,53.7L6.6,44.8Q2.6,42.5 2.6,37.9L2.6,20.1Q2.6,15.5 6.6,13.2Z";

/**
 * The keys are also the allowed values of `reason`, so a new entry here extends the property.
 */
const reasonStyles = {
  nothing: { icon: "text-muted", cell: "stroke-art-strong" },
  noMatch: { icon: "text-muted", cell: "stroke-art-strong [stroke-dasharray:4_4]" },
  failed: { icon: "text-error", cell: "stroke-error-line" },
};

type EmptyStateBoxProps = {
  /** Rendered inside the hexagon. */
  icon?: ReactNode;
  /** Text, optionally followed by other elements. */
  children?: ReactNode;
  /** Reason: no records, no matches, or a failed request. */
  reason?: keyof typeof reasonStyles;
  /**
   * Adds a spinner while the icon and the text stay in place.
   */
  loading?: boolean;
  className?: string;
};

/** Placeholder for an empty list or panel. */
export function EmptyStateBox({ icon, children, reason = "nothing", loading = false, className = "" }: EmptyStateBoxProps) {
  const styles = reasonStyles[reason];
  return (
    <div className={`flex size-full flex-col items-center justify-center gap-3 overflow-hidden p-4 text-center text-muted ${className}`}>
      {icon && (
        <span className={`relative flex h-[58px] w-13 flex-none items-center justify-center text-[20px] ${styles.icon}`}>
          <svg viewBox="0 0 52 58" aria-hidden className={`absolute inset-0 size-full fill-none [stroke-width:1.5] ${styles.cell}`}>
            <path d={hexagon} />
          </svg>
          {icon}
        </span>
      )}
      <div className="flex max-w-80 flex-col items-center gap-2">{children}</div>
      {loading && <Spinner className="absolute top-20 left-1/2 -ml-2.5" />}
    </div>
  );
}
