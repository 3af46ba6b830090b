import { useState, type RefObject } from "react";
import type { FieldError, FieldErrors } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { useSnackbarInitiator } from "../feedback/SnackbarHost.tsx";
import { useFieldMessage } from "./useField.ts";
import { serverErrorType } from "./useFieldState.ts";
import { useInvalidSubmit } from "./useRefusal.ts";

const focusable =
  ":is(input, textarea, button, [tabindex], [contenteditable='true']):not([tabindex='-1'], [aria-hidden='true'], [type='hidden'], :disabled)";

/** A field that two people have changed, and nobody has said yet whose version stays. */
const undecided = ".ContestedField:not(:has([aria-pressed=true]))";

/** What the rules say, wherever in the form; fields name themselves in a word that only they know. */
function messagesOf(faults: object): string[] {
  const { type, message } = faults as Partial<FieldError>;
  // what the service refuses is told with every request
  if (typeof message === "string") return type === serverErrorType ? [] : [message];
  return Object.values(faults).flatMap((fault) => (fault && typeof fault === "object" ? messagesOf(fault) : []));
}

/** After a refused save the page shows the first field that is wrong, and the keyboard goes on there. */
export function Refusals({ form }: { form: RefObject<HTMLFormElement | null> }) {
  const { show } = useSnackbarInitiator();
  const { t } = useTranslation("core");
  const say = useFieldMessage();
  const [refused, setRefused] = useState<{ errors: FieldErrors }>();
  useInvalidSubmit((errors) => setRefused({ errors }));

  useChangeEffect(() => {
    if (!refused) return;
    // the form library moves the focus too, to the field that was drawn first
    const timer = setTimeout(() => {
      const find = (selector: string) => form.current?.querySelector<HTMLElement>(selector);
      const wrong = find("[data-wrong], .Mui-error");
      const shown = wrong ?? find("[data-contested]");
      // what is said about a text that is higher than the window is in sight wherever a part of it is
      const isHigh = !!shown && shown.clientHeight > innerHeight / 2;
      shown?.scrollIntoView({ behavior: "smooth", block: isHigh ? "nearest" : "center" });
      const question = wrong ? undefined : find(undecided);
      // the questions may be more than their strip can show at once
      question?.scrollIntoView({ block: "nearest" });
      if (question) show({ title: t("core:components.contested.undecided") }, "warning");
      const place = wrong ? (wrong.closest(".MuiFormControl-root") ?? wrong) : question;
      // a long text has its tools before it
      const field = place?.querySelector<HTMLElement>(`${focusable}[aria-invalid=true]`) ?? place?.querySelector<HTMLElement>(focusable);
      field?.focus({ preventScroll: true });
      // a rule over something that this page does not show
      if (!place) for (const message of new Set(messagesOf(refused.errors))) show({ title: say({ type: "", message }) }, "error");
    });
    return () => clearTimeout(timer);
  }, [refused]);
  return null;
}
