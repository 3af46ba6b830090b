import { useDragDropManager } from "@dnd-kit/react";
import { useEffect } from "react";

/** Which of the elements lies at a height of the window. */
export const elementAt = (elements: Iterable<Element>, y: number) =>
  [...elements].findIndex((element) => {
    const { top, bottom } = element.getBoundingClientRect();
    return top <= y && y < bottom;
  });

/** A list that scrolls brings other rows below a resting pointer; the toolkit looks for them only once it moves. */
export function HoverOnScroll({ onScroll }: { onScroll: (pointer: { x: number; y: number }, id: string) => void }) {
  const manager = useDragDropManager();
  useEffect(() => {
    function look() {
      const { source, position, activatorEvent } = manager!.dragOperation;
      if (source && !(activatorEvent instanceof KeyboardEvent)) onScroll(position.current, String(source.id));
    }
    addEventListener("scroll", look, { capture: true, passive: true });
    return () => removeEventListener("scroll", look, { capture: true });
  });
  return null;
}
