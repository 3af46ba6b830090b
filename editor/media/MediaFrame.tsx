import type { ReactNode, Ref } from "react";
import type { Align } from "#common/document/types.ts";
import type { Size } from "./sizes.ts";

const justifyClassNames: Record<string, string> = { left: "justify-start", right: "justify-end" };

type MediaFrameProps = {
  size: Size;
  align?: Align;
  /** For posts, whose height follows their content. Other media keep their aspect ratio in narrow windows. */
  hasFixedHeight?: boolean;
  ref?: Ref<HTMLDivElement>;
  children: ReactNode;
};

/** Frame of an image or player, for viewer and editor. */
export const MediaFrame = ({ size: { width, height }, align = "center", hasFixedHeight, ref, children }: MediaFrameProps) => (
  // Limits wide media to the width of the text.
  <div className={`flex contain-inline-size ${justifyClassNames[align] ?? "justify-center"}`}>
    <div
      ref={ref}
      style={hasFixedHeight ? { width, height } : { width, aspectRatio: `${width} / ${height}` }}
      className="group/media relative isolate max-w-full flex-none"
    >
      {children}
    </div>
  </div>
);
