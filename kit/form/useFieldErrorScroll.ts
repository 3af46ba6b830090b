import { useEffect, useRef } from "react";
import { get, useFormState } from "react-hook-form";

let wrong: Element[] = [];

/** Of all fields that turned out wrong at once, the first on the page comes into view. */
export function bringFirstIntoView(element: Element) {
  if (!wrong.length) {
    queueMicrotask(() => {
      const [first] = wrong.sort((a, b) => (a.compareDocumentPosition(b) & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : 1));
      wrong = [];
      first?.scrollIntoView({ behavior: "smooth", block: "center" });
    });
  }
  wrong.push(element);
}

/** Brings a field into view when the form finds an error at its path, and again with every submit. */
export function useFieldErrorScroll<E extends Element>(path: string, disabled = false) {
  const element = useRef<E>(null);
  const { errors, submitCount } = useFormState({ name: path, exact: true });
  const seen = useRef(submitCount);
  const isWrong = !disabled && !!get(errors, path);
  useEffect(() => {
    const isTyping = seen.current === submitCount && element.current?.contains(document.activeElement);
    seen.current = submitCount;
    // the page must not move under somebody who is typing there
    if (isWrong && element.current && !isTyping) bringFirstIntoView(element.current);
  }, [isWrong, submitCount]);
  return element;
}
