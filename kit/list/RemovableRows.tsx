import { useRef, type ReactNode } from "react";
import { useRowFocus } from "./useRowFocus.ts";

/** A list whose rows the user can remove. The focus then moves to the next one. */
export function RemovableRows({ className, children }: { className?: string; children: ReactNode }) {
  const ref = useRef<HTMLUListElement>(null);
  useRowFocus(ref, children);
  return (
    <ul ref={ref} className={className}>
      {children}
    </ul>
  );
}
