import { useEffect, useRef } from "react";
import { useHasError } from "./useFieldState.ts";

let invalidElements: Element[] = [];

/** Scrolls to an invalid field, or to the first one if several become invalid at the same time. */
function scrollToFirst(element: Element) {
  if (!invalidElements.length) {
    queueMicrotask(() => {
      const [first] = invalidElements.sort((a, b) => (a.compareDocumentPosition(b) & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : 1));
      invalidElements = [];
      first?.scrollIntoView({ behavior: "smooth", block: "center" });
    });
  }
  invalidElements.push(element);
}

/** Scrolls to a field when an error occurs at its path. */
export const useFieldErrorScroll = <E extends Element>(path: string, disabled = false) => useErrorScroll<E>(useHasError(path) && !disabled);

/**
 * Scrolls to an element when it becomes invalid. Also sets the attributes by which the form finds the element after a failed submit:
 * `data-wrong` for errors, and `data-contested` for conflicts.
 */
export function useErrorScroll<E extends Element>(hasError: boolean, conflictName?: string) {
  const element = useRef<E>(null);
  useEffect(() => {
    element.current?.toggleAttribute("data-wrong", hasError);
    if (conflictName) element.current?.setAttribute("data-contested", conflictName);
    else element.current?.removeAttribute("data-contested");
    // Does not scroll while the user types in the element.
    if (hasError && element.current && !element.current.contains(document.activeElement)) scrollToFirst(element.current);
  }, [hasError, conflictName]);
  return element;
}
