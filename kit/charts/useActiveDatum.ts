import { useEffect, useState, type KeyboardEvent, type PointerEvent } from "react";

export type TooltipPosition = { x: number; y: number };

const directions: Record<string, number> = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };

/** Converts window coordinates to those of the chart. */
function positionIn(element: Element, x: number, y: number): TooltipPosition {
  const box = element.closest("[data-chart]")!.getBoundingClientRect();
  return { x: x - box.left, y: y - box.top };
}

/**
 * Tracks the datum selected by pointer, touch or arrow keys. `pointerProps` returns the handlers of a datum's elements; `chartProps`
 * contains the props of the element with all shapes, which the labels describe.
 */
export function useActiveDatum(labels: string[]) {
  const [active, setActive] = useState<{ index: number; position: TooltipPosition }>();
  const deactivate = () => setActive(undefined);
  const isActive = !!active;
  useEffect(() => {
    if (!isActive) return;
    // After a touch, the tooltip stays until the user touches the page again.
    document.addEventListener("pointerdown", deactivate, true);
    return () => document.removeEventListener("pointerdown", deactivate, true);
  }, [isActive]);

  function pointerProps(index: number) {
    const activate = ({ currentTarget, clientX, clientY }: PointerEvent) =>
      setActive({ index, position: positionIn(currentTarget, clientX, clientY) });
    return {
      "data-index": index,
      onPointerDown: activate,
      onPointerMove: activate,
      onPointerLeave: ({ pointerType }: PointerEvent) => pointerType !== "touch" && deactivate(),
      onPointerCancel: deactivate,
    };
  }

  function handleArrowKey(event: KeyboardEvent) {
    const direction = directions[event.key];
    if (!direction) return;
    event.preventDefault();
    const shapes = [...event.currentTarget.querySelectorAll<HTMLElement | SVGElement>("[data-index]")];
    const current = shapes.findIndex(({ dataset }) => Number(dataset.index) === active?.index);
    // Starts with the first or last shape. `at` returns the last one for -1.
    const firstIndex = direction > 0 ? 0 : -1;
    const next = shapes.at(current < 0 ? firstIndex : (current + direction) % shapes.length);
    if (!next) return;
    // Long charts scroll within their container.
    next.scrollIntoView({ block: "nearest", inline: "nearest" });
    const { left, top, width, height } = next.getBoundingClientRect();
    setActive({ index: Number(next.dataset.index), position: positionIn(next, left + width / 2, top + height / 2) });
  }
  const chartProps = labels.length
    ? { role: "img", "aria-label": labels.join(", "), tabIndex: 0, onKeyDown: handleArrowKey, onBlur: deactivate }
    : { "aria-hidden": true };

  return { active, pointerProps, chartProps };
}
