import { useEffect, useRef } from "react";
import { useIsWrong } from "./useFieldState.ts";

let wrong: Element[] = [];

/** Of all fields that turned out wrong at once, the first on the page comes into view. */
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

/** Brings a field into view when the form finds an error at its path. */
export const useFieldErrorScroll = <E extends Element>(path: string, disabled = false) => useWrongScroll<E>(useIsWrong(path) && !disabled);

/**
 * Brings an element into view once it is wrong. After a refused save the form itself does it, and also finds there by their
 * names the fields on which somebody has to decide.
 */
export function useWrongScroll<E extends Element>(isWrong: boolean, contested?: string) {
  const element = useRef<E>(null);
  useEffect(() => {
    element.current?.toggleAttribute("data-wrong", isWrong);
    if (contested) element.current?.setAttribute("data-contested", contested);
    else element.current?.removeAttribute("data-contested");
    // the page must not move under somebody who is typing there
    if (isWrong && element.current && !element.current.contains(document.activeElement)) bringFirstIntoView(element.current);
  }, [isWrong, contested]);
  return element;
}
