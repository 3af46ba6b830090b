import { useEffect, useRef } from "react";
import { useIsWrong } from "./useFieldState.ts";

let wrong: Element[] = [];

/** Scrolls to the first of several invalid fields. */
function bringFirstIntoView(element: Element) {
  if (!wrong.length) {
    queueMicrotask(() => {
      const [first] = wrong.sort((a, b) => (a.compareDocumentPosition(b) & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : 1));
      wrong = [];
      first?.scrollIntoView({ behavior: "smooth", block: "center" });
    });
  }
  wrong.push(element);
}

/** Scrolls to a field when an error occurs at its path. */
export const useFieldErrorScroll = <E extends Element>(path: string, disabled = false) => useWrongScroll<E>(useIsWrong(path) && !disabled);

/**
 * Scrolls to an element when it becomes invalid. After a failed submit, the form does this itself, and finds conflicting fields by
 * `contested`.
 */
export function useWrongScroll<E extends Element>(isWrong: boolean, contested?: string) {
  const element = useRef<E>(null);
  useEffect(() => {
    element.current?.toggleAttribute("data-wrong", isWrong);
    if (contested) element.current?.setAttribute("data-contested", contested);
    else element.current?.removeAttribute("data-contested");
    // Does not scroll while the user types in the element.
    if (isWrong && element.current && !element.current.contains(document.activeElement)) bringFirstIntoView(element.current);
  }, [isWrong, contested]);
  return element;
}
