import { useRef, type KeyboardEvent, type PointerEvent } from "react";
import { minWidth, type Size } from "./sizes.ts";

type MediaResizeHandleProps = {
  side: "left" | "right";
  size: Size;
  maxSize: Size;
  /** Called while dragging, with the change of width since the drag started. */
  onResize: (widthChange: number) => void;
  /** Called after dragging, or after a key press, with the change of width. It is 0 if the drag was cancelled. */
  onEnd: (widthChange: number) => void;
};

/** Pixels by which an arrow key changes the width. */
const keyStep = 10;

/** Resize handle at one side of a frame. */
export function MediaResizeHandle({ side, size, maxSize, onResize, onEnd }: MediaResizeHandleProps) {
  const startX = useRef<number>(undefined);
  const outwards = side === "right" ? 1 : -1;

  function startDrag(event: PointerEvent<HTMLElement>) {
    if (event.button !== 0) return;
    event.currentTarget.setPointerCapture(event.pointerId);
    startX.current = event.clientX;
  }
  // Doubled, because centred media grow to both sides, and their edge should stay under the pointer.
  const widthChange = ({ clientX }: PointerEvent) => 2 * outwards * (clientX - startX.current!);
  function drag(event: PointerEvent) {
    if (startX.current !== undefined) onResize(widthChange(event));
  }
  function endDrag(event: PointerEvent) {
    if (startX.current === undefined) return;
    onEnd(widthChange(event));
    startX.current = undefined;
  }
  function cancel() {
    startX.current = undefined;
    onEnd(0);
  }
  function handleKeyDown(event: KeyboardEvent) {
    const change = { ArrowRight: keyStep, ArrowLeft: -keyStep }[event.key];
    if (!change) return;
    event.preventDefault();
    onEnd(change);
  }
  return (
    // On touch devices, the media has to be selected first, so that scrolling does not resize it.
    <div
      data-own-events
      role="slider"
      aria-label="Width"
      aria-valuenow={size.width}
      aria-valuemin={minWidth}
      aria-valuemax={maxSize.width}
      // One of the two handles is sufficient for keyboard users.
      tabIndex={side === "right" ? 0 : -1}
      onPointerDown={startDrag}
      onPointerMove={drag}
      onPointerUp={endDrag}
      onPointerCancel={cancel}
      onKeyDown={handleKeyDown}
      className={`absolute inset-y-0 z-3 flex w-[15px] cursor-col-resize touch-none items-center justify-center opacity-0 group-hover/media:opacity-100 focus-visible:opacity-100 active:opacity-100 pointer-coarse:pointer-events-none pointer-coarse:in-data-selected:pointer-events-auto pointer-coarse:in-data-selected:opacity-100 ${side === "right" ? "right-0" : "left-0"}`}
    >
      <i className="pointer-events-none h-12 max-h-1/2 w-1.5 rounded-full border border-white/90 bg-black/60" />
    </div>
  );
}
