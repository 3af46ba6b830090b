import type { ReactNode } from "react";

type HighlightFrameProps = { show?: boolean; disableOffset?: boolean; children?: ReactNode };

/** Marks what a search has found without moving it. */
export const HighlightFrame = ({ show = false, disableOffset = false, children }: HighlightFrameProps) => (
  <div className={`flex grow flex-col rounded-sm ${show ? `outline-2 outline-info ${disableOffset ? "" : "outline-offset-8"}` : ""}`}>
    {children}
  </div>
);
