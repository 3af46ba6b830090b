import type { ReactNode } from "react";

type HighlightFrameProps = { show?: boolean; disableOffset?: boolean; children?: ReactNode };

/** Highlights search results without changing the layout. */
export const HighlightFrame = ({ show = false, disableOffset = false, children }: HighlightFrameProps) => (
  <div className={`flex grow flex-col rounded-sm ${show ? `outline-2 outline-info ${disableOffset ? "" : "outline-offset-8"}` : ""}`}>
    {children}
  </div>
);
