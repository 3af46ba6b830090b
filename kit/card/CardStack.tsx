import type { ReactNode } from "react";

/** Cards below each other; closed ones close up into one list. */
export const CardStack = ({ children, className = "" }: { children?: ReactNode; className?: string }) => (
  <div className={`CardStack flex flex-col gap-2 ${className}`}>{children}</div>
);
