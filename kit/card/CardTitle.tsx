import type { ReactNode } from "react";

/** The heading of a card, with an icon before it where that tells more. */
export const CardTitle = ({ icon, children }: { icon?: ReactNode; children: ReactNode }) => (
  <span className="flex min-w-0 items-center gap-2.5">
    {icon}
    <h2 className="truncate text-base font-semibold tracking-[-0.01em] text-ink">{children}</h2>
  </span>
);
