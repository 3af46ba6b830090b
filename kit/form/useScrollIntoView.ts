import { useEffect, useRef } from "react";

/** Keeps an element in view: when it is first drawn and whenever one of the values changes. */
export function useScrollIntoView<E extends Element = HTMLDivElement>(values: readonly unknown[], disabled = false) {
  const element = useRef<E>(null);
  useEffect(() => {
    if (!disabled) element.current?.scrollIntoView({ behavior: "smooth" });
  }, [...values, disabled]);
  return element;
}
