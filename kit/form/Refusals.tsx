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

/** Selector of conflicting fields without a selected version. */
const undecided = ".ContestedField:not(:has([aria-pressed=true]))";

/** Returns all messages of validation rules. Fields in the DOM are matched by name. */
function messagesOf(faults: object): string[] {
  const { type, message } = faults as Partial<FieldError>;
  // Errors of the service are already shown with each request.
  if (typeof message === "string") return type === serverErrorType ? [] : [message];
  return Object.values(faults).flatMap((fault) => (fault && typeof fault === "object" ? messagesOf(fault) : []));
}

/** Scrolls to the first invalid field after a failed submit, and focuses it. */
export function Refusals({ form }: { form: RefObject<HTMLFormElement | null> }) {
  const { show } = useSnackbarInitiator();
  const { t } = useTranslation("core");
  const say = useFieldMessage();
  const [refused, setRefused] = useState<{ errors: FieldErrors }>();
  useInvalidSubmit((errors) => setRefused({ errors }));

  useChangeEffect(() => {
    if (!refused) return;
    // The form library also moves the focus, to the field that rendered first.
    const timer = setTimeout(() => {
      const find = (selector: string) => form.current?.querySelector<HTMLElement>(selector);
      const wrong = find("[data-wrong], .Mui-error");
      const shown = wrong ?? find("[data-contested]");
      // Fields higher than the window only need to be partly visible.
      const isHigh = !!shown && shown.clientHeight > innerHeight / 2;
      shown?.scrollIntoView({ behavior: "smooth", block: isHigh ? "nearest" : "center" });
      const question = wrong ? undefined : find(undecided);
      // The list of conflicts can be scrollable.
      question?.scrollIntoView({ block: "nearest" });
      if (question) show({ title: t("core:components.contested.undecided") }, "warning");
      const place = wrong ? (wrong.closest(".MuiFormControl-root") ?? wrong) : question;
      // Text editors have their toolbar before the text.
      const field = place?.querySelector<HTMLElement>(`${focusable}[aria-invalid=true]`) ?? place?.querySelector<HTMLElement>(focusable);
      field?.focus({ preventScroll: true });
      // Shows messages for fields that the page does not contain.
      if (!place) for (const message of new Set(messagesOf(refused.errors))) show({ title: say({ type: "", message }) }, "error");
    });
    return () => clearTimeout(timer);
  }, [refused]);
  return null;
}
