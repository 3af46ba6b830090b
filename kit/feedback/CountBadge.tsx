import type { ReactNode } from "react";

/** A number that asks for attention. Whoever draws it decides whether there is anything to count. */
export const CountBadge = ({ children, className = "bg-badge" }: { children?: ReactNode; className?: string }) => (
  <span
    className={`inline-flex h-[18px] min-w-[18px] flex-none items-center justify-center rounded-full px-1.25 text-[11px]/none font-semibold text-on-accent ${className}`}
  >
    {children}
  </span>
);
