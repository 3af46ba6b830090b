import { useEffect, useState, type KeyboardEvent, type PointerEvent } from "react";

export type TooltipPosition = { x: number; y: number };

const ways: Record<string, number> = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };

/** Converts window coordinates to those of the chart. */
function placeIn(element: Element, x: number, y: number): TooltipPosition {
  const box = element.closest("[data-chart]")!.getBoundingClientRect();
  return { x: x - box.left, y: y - box.top };
}

/**
 * Tracks the datum selected by pointer, touch or arrow keys. `pointAt` returns the handlers of a datum's elements; `picture` contains the
 * props of the element with all shapes, which the labels describe.
 */
export function usePointing(labels: string[]) {
  const [active, setActive] = useState<{ index: number; at: TooltipPosition }>();
  const leave = () => setActive(undefined);
  const isActive = !!active;
  useEffect(() => {
    if (!isActive) return;
    // After a touch ends, the tooltip stays until the next one anywhere.
    document.addEventListener("pointerdown", leave, true);
    return () => document.removeEventListener("pointerdown", leave, true);
  }, [isActive]);

  function pointAt(index: number) {
    const follow = ({ currentTarget, clientX, clientY }: PointerEvent) =>
      setActive({ index, at: placeIn(currentTarget, clientX, clientY) });
    return {
      "data-index": index,
      onPointerDown: follow,
      onPointerMove: follow,
      onPointerLeave: ({ pointerType }: PointerEvent) => pointerType !== "touch" && leave(),
      onPointerCancel: leave,
    };
  }

  function step(event: KeyboardEvent) {
    const way = ways[event.key];
    if (!way) return;
    event.preventDefault();
    const shapes = [...event.currentTarget.querySelectorAll<HTMLElement | SVGElement>("[data-index]")];
    const place = shapes.findIndex(({ dataset }) => Number(dataset.index) === active?.index);
    const next = shapes.at(place < 0 ? Math.min(way, 0) : (place + way) % shapes.length);
    if (!next) return;
    // Long charts scroll within their container.
    next.scrollIntoView({ block: "nearest", inline: "nearest" });
    const { left, top, width, height } = next.getBoundingClientRect();
    setActive({ index: Number(next.dataset.index), at: placeIn(next, left + width / 2, top + height / 2) });
  }
  const picture = labels.length
    ? { role: "img", "aria-label": labels.join(", "), tabIndex: 0, onKeyDown: step, onBlur: leave }
    : { "aria-hidden": true };

  return { active, pointAt, picture };
}
