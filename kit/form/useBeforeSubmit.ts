import { useEffect, useEffectEvent } from "react";

/**
 * Calls a function when the form around an element is submitted, before its values are read. For inputs whose text becomes a form value
 * only after the user confirms it.
 */
export function useBeforeSubmit(findElement: () => Element | null, callback: () => void) {
  const handleSubmit = useEffectEvent(callback);
  const findForm = useEffectEvent(() => findElement()?.closest("form"));
  useEffect(() => {
    const form = findForm();
    const listener = () => handleSubmit();
    form?.addEventListener("submit", listener, { capture: true });
    return () => form?.removeEventListener("submit", listener, { capture: true });
  }, []);
}
