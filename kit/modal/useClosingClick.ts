import { useMountEffect } from "#core/hooks/useChangeEffect.ts";

const pressing = ["mousedown", "click", "dblclick"] as const;

/** Keeps the second press of a double click that has closed a window, a menu or a popover from what lies below. */
export function useClosingClick() {
  useMountEffect(() => {
    let pressed: Element | null = null;
    function look(event: MouseEvent) {
      if (event.detail < 2) pressed = event.target instanceof Element ? event.target.closest(".MuiModal-root") : null;
      else if (pressed?.isConnected === false) {
        event.stopPropagation();
        event.preventDefault();
      }
    }
    for (const type of pressing) addEventListener(type, look, true);
    return () => pressing.forEach((type) => removeEventListener(type, look, true));
  });
}
