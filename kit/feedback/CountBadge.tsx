import type { ReactNode } from "react";

/** Badge with a number. The caller decides whether to show it. */
export const CountBadge = ({ children, className = "bg-badge" }: { children?: ReactNode; className?: string }) => (
  <span
    className={`inline-flex h-[18px] min-w-[18px] flex-none items-center justify-center rounded-full px-1.25 text-[11px]/none font-semibold text-on-accent ${className}`}
  >
    {children}
  </span>
);
