import { useState, type RefObject } from "react";
import type { FieldError, FieldErrors } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useSnackbarInitiator } from "../feedback/SnackbarHost.tsx";
import { useFieldMessage } from "./useField.ts";
import { serverErrorType } from "./useFieldState.ts";
import { useInvalidSubmit } from "./useInvalidSubmit.ts";

const focusable =
  ":is(input, textarea, button, [tabindex], [contenteditable='true']):not([tabindex='-1'], [aria-hidden='true'], [type='hidden'], :disabled)";

/** Selector of entries in the list of conflicts (`ConflictFields`) without a selected version. */
const unresolvedConflict = ".ContestedField:not(:has([aria-pressed=true]))";

/** Returns the messages of validation rules. Errors of the service are excluded, because each request shows them already. */
function messagesOf(errors: object): string[] {
  const { type, message } = errors as Partial<FieldError>;
  if (typeof message === "string") return type === serverErrorType ? [] : [message];
  return Object.values(errors).flatMap((error) => (error && typeof error === "object" ? messagesOf(error) : []));
}

function scrollToField(field: HTMLElement) {
  // Centring a tall field could hide its start.
  const isTall = field.clientHeight > innerHeight / 2;
  field.scrollIntoView({ behavior: "smooth", block: isTall ? "nearest" : "center" });
}

function focusInside(element: HTMLElement) {
  // In text editors, the first focusable element is in the toolbar, so the invalid one takes precedence.
  const target = element.querySelector<HTMLElement>(`${focusable}[aria-invalid=true]`) ?? element.querySelector<HTMLElement>(focusable);
  target?.focus({ preventScroll: true });
}

/** After a failed submit, scrolls to the first invalid field and focuses it, or the first unresolved conflict if all fields are valid. */
export function InvalidSubmitFocus({ form }: { form: RefObject<HTMLFormElement | null> }) {
  const { show } = useSnackbarInitiator();
  const { t } = useTranslation("core");
  const messageOf = useFieldMessage();
  const [failure, setFailure] = useState<{ errors: FieldErrors }>();
  useInvalidSubmit((errors) => setFailure({ errors }));

  useEffectOn(() => {
    if (!failure) return;
    // Runs after the form library has moved the focus, to the field that rendered first.
    const timer = setTimeout(() => {
      const find = (selector: string) => form.current?.querySelector<HTMLElement>(selector);
      const invalid = find("[data-wrong], .Mui-error");
      if (invalid) {
        scrollToField(invalid);
        focusInside(invalid.closest<HTMLElement>(".MuiFormControl-root") ?? invalid);
        return;
      }
      const conflictingField = find("[data-contested]");
      if (conflictingField) scrollToField(conflictingField);
      const conflict = find(unresolvedConflict);
      if (conflict) {
        // Scrolls the list of conflicts.
        conflict.scrollIntoView({ block: "nearest" });
        show({ title: t("core:components.contested.undecided") }, "warning");
        focusInside(conflict);
        return;
      }
      // Without an invalid field on the page, the messages are shown as snackbars.
      for (const message of new Set(messagesOf(failure.errors))) show({ title: messageOf({ type: "", message }) }, "error");
    });
    return () => clearTimeout(timer);
  }, [failure]);
  return null;
}
