import { useRef } from "react";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";

/** Scrolls an element into view on mount and whenever one of the values changes. */
export function useScrollIntoView<E extends Element = HTMLDivElement>(values: readonly unknown[], disabled = false) {
  const element = useRef<E>(null);
  useEffectOn(() => {
    if (!disabled) element.current?.scrollIntoView({ behavior: "smooth" });
  }, [...values, disabled]);
  return element;
}
