import type { ReactNode } from "react";

type FoldProps = {
  isOpen: boolean;
  /** Opens without animation. */
  skipsAnimation?: boolean;
  children?: ReactNode;
};

// Content may overflow once the animation has ended, so that focus rings are not cut off.
const open = "[transition:overflow_0s_200ms_allow-discrete]";
const closed = "invisible overflow-hidden [transition:visibility_0s_200ms]";

/** Collapsible container, animated with CSS only, so that its fields can be focused as soon as it opens. */
export const Fold = ({ isOpen, skipsAnimation = false, children }: FoldProps) => (
  <div
    className={`grid grid-cols-[minmax(0,1fr)] transition-[grid-template-rows] duration-200 ${skipsAnimation ? "transition-none *:transition-none!" : ""} ${isOpen ? "grid-rows-[1fr]" : "grid-rows-[0fr]"}`}
  >
    <div className={`min-h-0 ${isOpen ? open : closed}`}>{children}</div>
  </div>
);
