import { useEffect, useState } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { isSame } from "#core/lib/same.ts";
import { initialValues } from "../form/dirtyState.ts";
import { useCurrentModal } from "./CurrentModal.tsx";

/**
 * Stores the check for typed text that a dialog's content sets. If the check finds some, the browser asks for confirmation before the page is
 * closed.
 */
export function useTypedTextState() {
  const [state] = useState(() => {
    let check: (() => boolean) | undefined;
    return {
      hasTypedText: () => !!check?.(),
      setTypedTextCheck(next?: () => boolean) {
        check = next;
      },
    };
  });
  useMountEffect(() => {
    const askBeforeUnload = (event: BeforeUnloadEvent) => state.hasTypedText() && event.preventDefault();
    addEventListener("beforeunload", askBeforeUnload);
    return () => removeEventListener("beforeunload", askBeforeUnload);
  });
  return state;
}

/** Fields whose text could be lost, which excludes search fields. */
const textFields = "textarea, input:not([type=search], [role=combobox], [type=checkbox], [type=radio], [type=file])";

/** Asks for confirmation before a dialog with typed text closes. Selected values are quickly selected again, so they do not count. */
export function useTypedTextWarning<V extends FieldValues>({ control, getValues }: UseFormReturn<V, unknown, any>) {
  const { body, setTypedTextCheck } = useCurrentModal();
  useEffect(() => {
    const container = body.current;
    let isTyped = false;
    function handleInput({ target }: Event) {
      if (target instanceof Element && target.matches(textFields)) isTyped = true;
    }
    container?.addEventListener("input", handleInput);
    function wouldLoseText() {
      // After submitting, some dialogs show the result in place of the form.
      const hasForm = !!container?.querySelector("form");
      return isTyped && hasForm && !isSame(getValues(), initialValues({ control }));
    }
    setTypedTextCheck(wouldLoseText);
    return () => {
      container?.removeEventListener("input", handleInput);
      setTypedTextCheck();
    };
  }, [body, setTypedTextCheck, control, getValues]);
}
