import { useMountEffect } from "#core/hooks/useChangeEffect.ts";

const pressing = ["mousedown", "click", "dblclick"] as const;

/** Prevents the second click of a double click that closed a dialog, a menu or a popover from reaching the page below. */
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
