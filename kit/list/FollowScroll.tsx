import { useDragDropManager } from "@dnd-kit/react";
import { useEffect } from "react";

/** Which of the elements lies at a height of the window. */
export const elementAt = (elements: Iterable<Element>, y: number) =>
  [...elements].findIndex((element) => {
    const { top, bottom } = element.getBoundingClientRect();
    return top <= y && y < bottom;
  });

/** A list that scrolls brings other rows below a resting pointer; the toolkit looks for them only once it moves. */
export function FollowScroll({ onScroll }: { onScroll: (id: string, y: number) => void }) {
  const manager = useDragDropManager();
  useEffect(() => {
    function look() {
      const { source, position, activatorEvent } = manager!.dragOperation;
      if (source && !(activatorEvent instanceof KeyboardEvent)) onScroll(String(source.id), position.current.y);
    }
    addEventListener("scroll", look, { capture: true, passive: true });
    return () => removeEventListener("scroll", look, { capture: true });
  });
  return null;
}
