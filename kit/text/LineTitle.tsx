import type { ReactNode } from "react";

const line = "before:flex-1 before:border-t before:border-line after:flex-1 after:border-t after:border-line";

/** A few words in the middle of a line, over what follows within a card. */
export const LineTitle = ({ children }: { children: ReactNode }) => (
  <span className={`flex items-center gap-3 text-xs font-semibold text-muted ${line}`}>{children}</span>
);
