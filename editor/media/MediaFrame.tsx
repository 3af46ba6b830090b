import type { ReactNode, Ref } from "react";
import type { Align } from "#common/document/types.ts";
import type { Size } from "./sizes.ts";

const places: Record<string, string> = { left: "justify-start", right: "justify-end" };

type MediaFrameProps = {
  size: Size;
  align?: Align;
  /** Posts are as high as their text; anything else keeps its shape in a narrow window. */
  isHigh?: boolean;
  ref?: Ref<HTMLDivElement>;
  children: ReactNode;
};

/** The place of a picture or a player in the text, for those who read and for those who write. */
export const MediaFrame = ({ size: { width, height }, align = "center", isHigh, ref, children }: MediaFrameProps) => (
  // a wide picture takes the width that the text has, and does not make the text wider
  <div className={`flex contain-inline-size ${places[align] ?? "justify-center"}`}>
    <div
      ref={ref}
      style={isHigh ? { width, height } : { width, aspectRatio: `${width} / ${height}` }}
      className="group/media relative isolate max-w-full flex-none"
    >
      {children}
    </div>
  </div>
);
