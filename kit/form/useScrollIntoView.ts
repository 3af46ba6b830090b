import { useRef } from "react";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";

/** Keeps an element in view: when it is first drawn and whenever one of the values changes. */
export function useScrollIntoView<E extends Element = HTMLDivElement>(values: readonly unknown[], disabled = false) {
  const element = useRef<E>(null);
  useChangeEffect(() => {
    if (!disabled) element.current?.scrollIntoView({ behavior: "smooth" });
  }, [...values, disabled]);
  return element;
}
