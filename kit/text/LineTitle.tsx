import type { ReactNode } from "react";

const lineAfter = "after:flex-1 after:border-t after:border-line";
const lineBefore = "before:flex-1 before:border-t before:border-line";

/** Title in the middle or at the start of a line, within a card. */
export const LineTitle = ({ isAtStart = false, children }: { isAtStart?: boolean; children: ReactNode }) => (
  <span className={`flex items-center gap-3 text-xs text-muted ${lineAfter} ${isAtStart ? "" : `font-semibold ${lineBefore}`}`}>
    {children}
  </span>
);
