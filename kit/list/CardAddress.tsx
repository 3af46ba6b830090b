import type { ReactNode } from "react";
import { OverflowText } from "../text/OverflowText.tsx";

/** Email address below the name, on cards for phones. */
export const CardAddress = ({ children }: { children: ReactNode }) => (
  <OverflowText className="text-xs text-muted italic empty:hidden">{children}</OverflowText>
);
