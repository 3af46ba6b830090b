import { useRef, useState, type ReactNode } from "react";
import type { ElementComponentProps } from "../blocks/kind.ts";
import { BlockOptions } from "../tools/BlockOptions.tsx";
import { MediaFrame } from "./MediaFrame.tsx";
import { MediaResizeHandle } from "./MediaResizeHandle.tsx";
import { resizeTo, sizeOf, type Size } from "./sizes.ts";

type ResizableMediaProps = Pick<ElementComponentProps, "element" | "block" | "isSelected" | "changes"> & {
  maxSize: Size;
  hasFixedHeight?: boolean;
  /** Whether the menu button is always visible, and not only on hover. */
  alwaysShowsMenu?: boolean;
  children: (size: Size) => ReactNode;
};

/** Resizable frame in the editor. The size is stored when the drag ends. */
export function ResizableMedia(props: ResizableMediaProps) {
  const { element, block, isSelected, changes, maxSize, hasFixedHeight, alwaysShowsMenu, children } = props;
  const frame = useRef<HTMLDivElement>(null);
  const startSize = useRef<Size>(undefined);
  const [resizedSize, setResized] = useState<Size>();
  const size = resizedSize ?? sizeOf(element.props);

  function sizeAfter(widthChange: number) {
    // In narrow windows, the displayed size is smaller than the stored one.
    startSize.current ??= { width: frame.current!.offsetWidth, height: frame.current!.offsetHeight };
    return resizeTo(startSize.current.width + widthChange, startSize.current, maxSize);
  }
  function end(widthChange: number) {
    if (widthChange) changes.setProps(element.id, { sizes: sizeAfter(widthChange) });
    startSize.current = undefined;
    setResized(undefined);
  }
  const handleProps = { size, maxSize, onResize: (widthChange: number) => setResized(sizeAfter(widthChange)), onEnd: end };
  return (
    <MediaFrame ref={frame} size={size} align={block.align} hasFixedHeight={hasFixedHeight}>
      {/* While resizing, players must not react to the pointer, because they would capture it. */}
      <div className={`size-full ${resizedSize ? "pointer-events-none" : ""}`}>{children(size)}</div>
      {isSelected && <div className="pointer-events-none absolute inset-0 z-2 rounded-lg bg-ring" />}
      <MediaResizeHandle side="left" {...handleProps} />
      <MediaResizeHandle side="right" {...handleProps} />
      <BlockOptions
        blockId={block.id}
        className={`absolute! top-2 right-5 z-3 group-hover/media:opacity-100 focus-visible:opacity-100 [@media(hover:none)]:opacity-100 ${alwaysShowsMenu ? "" : "opacity-0"}`}
      />
    </MediaFrame>
  );
}
