import { useEffect, useState, type RefObject } from "react";
import type { FieldErrors } from "react-hook-form";
import { useSnackbarInitiator } from "../feedback/SnackbarHost.tsx";
import { useFieldMessage } from "./useField.ts";
import { useRefusal } from "./useRefusal.ts";

const focusable =
  ":is(input, textarea, button, [tabindex], [contenteditable='true']):not([tabindex='-1'], [aria-hidden='true'], [type='hidden'], :disabled)";

/** What the rules say, wherever in the form; fields name themselves in a word that only they know. */
const messagesOf = (faults: object): string[] =>
  "message" in faults && typeof faults.message === "string"
    ? [faults.message]
    : Object.values(faults).flatMap((fault) => (fault && typeof fault === "object" ? messagesOf(fault) : []));

/** After a refused save the page shows the first field that is wrong, and the keyboard goes on there. */
export function Refusals({ form }: { form: RefObject<HTMLFormElement | null> }) {
  const { show } = useSnackbarInitiator();
  const say = useFieldMessage();
  const [refused, setRefused] = useState<{ errors: FieldErrors }>();
  useRefusal((errors) => setRefused({ errors }));

  useEffect(() => {
    if (!refused) return;
    // the form library moves the focus too, to the field that was drawn first
    const timer = setTimeout(() => {
      const wrong = form.current?.querySelector("[data-wrong], .Mui-error");
      if (wrong) {
        wrong.scrollIntoView({ behavior: "smooth", block: "center" });
        const field = wrong.closest(".MuiFormControl-root") ?? wrong;
        field.querySelector<HTMLElement>(focusable)?.focus({ preventScroll: true });
      } else {
        // a rule over something that this page does not show
        for (const message of new Set(messagesOf(refused.errors))) show({ title: say({ type: "", message }) }, "error");
      }
    });
    return () => clearTimeout(timer);
  }, [refused]);
  return null;
}
