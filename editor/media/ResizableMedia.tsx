import { useRef, useState, type ReactNode } from "react";
import type { PartProps } from "../blocks/kind.ts";
import { BlockOptions } from "../tools/BlockOptions.tsx";
import { MediaFrame } from "./MediaFrame.tsx";
import { MediaResizeHandle } from "./MediaResizeHandle.tsx";
import { pullTo, sizeOf, type Size } from "./sizes.ts";

type ResizableMediaProps = Pick<PartProps, "element" | "block" | "isSelected" | "changes"> & {
  most: Size;
  isHigh?: boolean;
  /** Always shows the menu button instead of on hover. */
  hasSteadyMenu?: boolean;
  children: (size: Size) => ReactNode;
};

/** Resizable frame in the editor. The size is stored when the drag ends. */
export function ResizableMedia(props: ResizableMediaProps) {
  const { element, block, isSelected, changes, most, isHigh, hasSteadyMenu, children } = props;
  const frame = useRef<HTMLDivElement>(null);
  const start = useRef<Size>(undefined);
  const [pulled, setPulled] = useState<Size>();
  const size = pulled ?? sizeOf(element.props);

  function sizeAfter(by: number) {
    // In narrow windows, the displayed size is smaller than the stored one.
    start.current ??= { width: frame.current!.offsetWidth, height: frame.current!.offsetHeight };
    return pullTo(start.current.width + by, start.current, most);
  }
  function end(by: number) {
    if (by) changes.setProps(element.id, { sizes: sizeAfter(by) });
    start.current = undefined;
    setPulled(undefined);
  }
  const grip = { size, most, onPull: (by: number) => setPulled(sizeAfter(by)), onEnd: end };
  return (
    <MediaFrame ref={frame} size={size} align={block.align} isHigh={isHigh}>
      {/* Covers players, which would capture the pointer while resizing. */}
      <div className={`size-full ${pulled ? "pointer-events-none" : ""}`}>{children(size)}</div>
      {isSelected && <div className="pointer-events-none absolute inset-0 z-2 rounded-lg bg-ring" />}
      <MediaResizeHandle side="left" {...grip} />
      <MediaResizeHandle side="right" {...grip} />
      <BlockOptions
        blockId={block.id}
        className={`absolute! top-2 right-5 z-3 group-hover/media:opacity-100 focus-visible:opacity-100 [@media(hover:none)]:opacity-100 ${hasSteadyMenu ? "" : "opacity-0"}`}
      />
    </MediaFrame>
  );
}
