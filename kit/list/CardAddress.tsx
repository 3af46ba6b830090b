import type { ReactNode } from "react";
import { OverflowText } from "../text/OverflowText.tsx";

/** The e-mail address below a person's name on the cards of phones. */
export const CardAddress = ({ children }: { children: ReactNode }) => (
  <OverflowText className="text-xs text-muted italic empty:hidden">{children}</OverflowText>
);
