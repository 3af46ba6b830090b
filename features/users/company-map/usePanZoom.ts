import { select } from "d3-selection";
import { zoom, zoomIdentity, zoomTransform } from "d3-zoom";
import { useLayoutEffect, useRef, type FocusEvent, type KeyboardEvent } from "react";

const startScale = 0.8;
/** Minimum distance of the focused card from the frame's edges, in pixels. */
const margin = 24;
/** Distance that an arrow key moves the drawing, in pixels. */
const step = 80;
const arrows: Record<string, [x: number, y: number]> = {
  ArrowLeft: [step, 0],
  ArrowRight: [-step, 0],
  ArrowUp: [0, step],
  ArrowDown: [0, -step],
};

/** Returns how far to move a card to fit between two edges of the frame. If it is too long, its start is made visible. */
function offsetIntoView(cardStart: number, cardEnd: number, frameStart: number, frameEnd: number) {
  const offsetToStart = frameStart + margin - cardStart;
  const offsetToEnd = frameEnd - margin - cardEnd;
  if (offsetToStart > 0) return offsetToStart;
  return Math.min(0, Math.max(offsetToStart, offsetToEnd));
}

/**
 * Lets users pan and zoom a large drawing with the mouse, touch and keyboard, without rendering it again. The drawing's origin is initially
 * centred horizontally, `top` pixels below the upper edge, and stays centred when the frame is resized.
 */
export function usePanZoom({ top }: { top: number }) {
  const frame = useRef<HTMLDivElement>(null);
  const drawing = useRef<HTMLDivElement>(null);
  const controls = useRef({ panBy(_x: number, _y: number, _options?: { isAnimated: boolean }) {}, scaleBy(_factor: number) {} });

  useLayoutEffect(() => {
    const [frameElement, { style }] = [frame.current!, drawing.current!];
    const behaviour = zoom<HTMLDivElement, unknown>()
      .scaleExtent([startScale / 2, startScale * 3])
      .on("zoom", ({ transform: { x, y, k }, sourceEvent }) => {
        // follows the user's pointer immediately
        if (sourceEvent) style.transitionDuration = "0s";
        style.transform = `translate(${x}px, ${y}px) scale(${k})`;
        frameElement.style.backgroundPosition = `${x}px ${y}px`;
      });
    const area = select(frameElement).call(behaviour).on("dblclick.zoom", null);
    controls.current = {
      panBy(x, y, { isAnimated } = { isAnimated: false }) {
        style.transitionDuration = isAnimated ? "" : "0s";
        const { k } = zoomTransform(frameElement);
        behaviour.translateBy(area, x / k, y / k);
      },
      scaleBy: (factor) => behaviour.scaleBy(area, factor),
    };
    behaviour.transform(area, zoomIdentity.translate(0, top).scale(startScale));

    let width = 0;
    const observer = new ResizeObserver(() => {
      controls.current.panBy((frameElement.clientWidth - width) / 2, 0);
      width = frameElement.clientWidth;
    });
    observer.observe(frameElement);
    return () => {
      observer.disconnect();
      area.on(".zoom", null);
    };
  }, [top]);

  /** Moves the drawing in place of the frame, which the browser scrolls to show search matches and the focused element. */
  function onScroll() {
    const { scrollLeft, scrollTop } = frame.current!;
    if (!scrollLeft && !scrollTop) return;
    frame.current!.scrollTo(0, 0);
    controls.current.panBy(-scrollLeft, -scrollTop);
  }
  function onFocus({ target }: FocusEvent) {
    onScroll();
    if (!target.matches(":focus-visible")) return;
    const [card, frameRect] = [target.getBoundingClientRect(), frame.current!.getBoundingClientRect()];
    controls.current.panBy(
      offsetIntoView(card.left, card.right, frameRect.left, frameRect.right),
      offsetIntoView(card.top, card.bottom, frameRect.top, frameRect.bottom),
    );
  }
  function onKeyDown({ key, ctrlKey, metaKey, altKey }: KeyboardEvent) {
    if (ctrlKey || metaKey || altKey) return;
    if (arrows[key]) controls.current.panBy(...arrows[key], { isAnimated: true });
    if (key === "+" || key === "=") controls.current.scaleBy(1.25);
    if (key === "-") controls.current.scaleBy(0.8);
  }
  /** Moves the drawing horizontally by a distance in its own units, regardless of the zoom. */
  const moveBy = (width: number) => controls.current.panBy(width * zoomTransform(frame.current!).k, 0, { isAnimated: true });
  return { frame, drawing, moveBy, listeners: { onScroll, onFocus, onKeyDown } };
}
