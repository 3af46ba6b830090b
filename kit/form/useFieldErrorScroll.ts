import { useEffect, useRef } from "react";
import { get, useFormState } from "react-hook-form";

/** Brings a field into view when the form reports an error at its path. */
export function useFieldErrorScroll<E extends Element>(path: string) {
  const element = useRef<E>(null);
  const { errors } = useFormState({ name: path });
  const error = get(errors, path);
  useEffect(() => {
    if (error) element.current?.scrollIntoView({ behavior: "smooth", block: "center" });
  }, [error]);
  return element;
}
