/*
 * Renders its children or null depending on the current UTC date.
 */
import type { ReactNode } from "react";

/** From 14 December to 13 January. */
function isWinterSeason() {
  const day = new Date().toISOString().slice("yyyy-".length, "yyyy-MM-dd".length);
  // Joined with "or" because the period spans New Year: "12-20" passes the first comparison,
  // "01-05" the second.
  return day >= "12-14" || day < "01-14";
}

export const WinterSeasonOnly = ({ children }: { children: ReactNode }) => (isWinterSeason() ? children : null);
