import { useDragDropManager } from "@dnd-kit/react";
import { useEffect } from "react";

/** Returns the index of the element at a vertical position in the window, or -1. */
export const indexAt = (elements: Iterable<Element>, y: number) =>
  [...elements].findIndex((element) => {
    const { top, bottom } = element.getBoundingClientRect();
    return top <= y && y < bottom;
  });

/** Updates the drop position while a list scrolls below a resting pointer, which the library only does on pointer moves. */
export function HoverOnScroll({ onScroll }: { onScroll: (pointer: { x: number; y: number }, id: string) => void }) {
  const manager = useDragDropManager();
  useEffect(() => {
    function update() {
      const { source, position, activatorEvent } = manager!.dragOperation;
      if (source && !(activatorEvent instanceof KeyboardEvent)) onScroll(position.current, String(source.id));
    }
    addEventListener("scroll", update, { capture: true, passive: true });
    return () => removeEventListener("scroll", update, { capture: true });
  });
  return null;
}
