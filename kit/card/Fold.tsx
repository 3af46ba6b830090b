import type { ReactNode } from "react";

type FoldProps = {
  isOpen: boolean;
  /** It opens without moving. */
  isSudden?: boolean;
  children?: ReactNode;
};

// what is open may reach over the edge, such as the halo of a field, but only once it has stopped moving
const open = "[transition:overflow_0s_200ms_allow-discrete]";
const closed = "invisible overflow-hidden [transition:visibility_0s_200ms]";

/** Opens and closes what it holds. The browser alone moves it: as soon as it is open, its fields can take the focus. */
export const Fold = ({ isOpen, isSudden = false, children }: FoldProps) => (
  <div
    className={`grid grid-cols-[minmax(0,1fr)] transition-[grid-template-rows] duration-200 ${isSudden ? "transition-none *:transition-none!" : ""} ${isOpen ? "grid-rows-[1fr]" : "grid-rows-[0fr]"}`}
  >
    <div className={`min-h-0 ${isOpen ? open : closed}`}>{children}</div>
  </div>
);
