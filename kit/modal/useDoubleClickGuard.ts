import { useMountEffect } from "#core/hooks/useEffectOn.ts";

const clickEvents = ["mousedown", "click", "dblclick"] as const;

/** Prevents the second click of a double click that closed a dialog, a menu or a popover from reaching the page below. */
export function useDoubleClickGuard() {
  useMountEffect(() => {
    let pressedModal: Element | null = null;
    function handleClick(event: MouseEvent) {
      const isFirstClick = event.detail < 2;
      if (isFirstClick) {
        pressedModal = event.target instanceof Element ? event.target.closest(".MuiModal-root") : null;
        return;
      }
      const wasModalClosed = pressedModal?.isConnected === false;
      if (wasModalClosed) {
        event.stopPropagation();
        event.preventDefault();
      }
    }
    for (const type of clickEvents) addEventListener(type, handleClick, { capture: true });
    return () => clickEvents.forEach((type) => removeEventListener(type, handleClick, { capture: true }));
  });
}
