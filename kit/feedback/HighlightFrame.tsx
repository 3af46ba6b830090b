import type { ReactNode } from "react";

type HighlightFrameProps = {
  show?: boolean;
  /** Removes the gap between the content and the frame. */
  disableOffset?: boolean;
  children?: ReactNode;
};

/** Frame around a search result, which does not change the layout. */
export const HighlightFrame = ({ show = false, disableOffset = false, children }: HighlightFrameProps) => (
  <div className={`flex grow flex-col rounded-sm ${show ? `outline-2 outline-info ${disableOffset ? "" : "outline-offset-8"}` : ""}`}>
    {children}
  </div>
);
