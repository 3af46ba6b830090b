import { useEffect, useState } from "react";
import type { FieldValues, Path, UseFormReturn } from "react-hook-form";
import { collectFieldErrors } from "#core/requests/collectFieldErrors.ts";
import { focusFirst } from "../form/focusFirst.ts";
import { serverErrorType } from "../form/useFieldState.ts";
import { useLatest } from "../select/useLatest.ts";
import { useCurrentModal } from "./CurrentModal.tsx";
import { useTypedTextWarning } from "./useTypedText.ts";

const focusable = "input:not([type=hidden], [type=file], [tabindex='-1']), textarea, button, [tabindex='0']";

/**
 * Connects a dialog's button to the form inside, including the loading state. The dialog closes if `send` resolves to true. Otherwise, the
 * input stays, and fields with errors are marked. `fieldNames` maps properties in errors to the form's fields, if they differ.
 */
export function useDialogForm<V extends FieldValues, O>(
  methods: UseFormReturn<V, unknown, O>,
  send: (values: O) => Promise<unknown>,
  action = "submit",
  fieldNames: Record<string, string> = {},
) {
  const { handleSubmit, getValues, setError } = methods;
  const { body, actions: setActions, update, close } = useCurrentModal();
  useTypedTextWarning(methods);
  /** The last attempt after which the dialog stayed open. */
  const [attempt, setAttempt] = useState<{ fieldErrors: Record<string, string>; pressed: HTMLElement | null }>();
  const submit = useLatest(
    handleSubmit(async (values) => {
      const pressed = document.activeElement as HTMLElement | null;
      update({ status: "loading" });
      // The button is enabled again after any result.
      const { result: isDone, fieldErrors } = await collectFieldErrors(() => send(values)).finally(() => update({ status: "unset" }));
      if (isDone === true) return close();
      const messages = Object.entries(fieldErrors).map(([property, texts]) => [fieldNames[property] ?? property, texts.join(" ")]);
      setAttempt({ fieldErrors: Object.fromEntries(messages) as Record<string, string>, pressed });
    }),
  );
  // Some dialogs hide their fields while sending. When these are mounted again, they are validated, which removes all errors, so those of the
  // service are set afterwards.
  useEffect(() => {
    if (!attempt) return;
    const timer = setTimeout(() => {
      for (const [property, message] of Object.entries(attempt.fieldErrors))
        if (property in getValues()) setError(property as Path<V>, { type: serverErrorType, message });
      // While loading, the pressed button lost the focus to an element around it.
      const hasLostFocus = document.activeElement?.contains(attempt.pressed);
      if (hasLostFocus) attempt.pressed?.focus();
    });
    return () => clearTimeout(timer);
  }, [attempt, getValues, setError]);
  useEffect(() => {
    setActions({ [action]: () => void submit.current(), cancel: close }, { rewrite: true });
    focusFirst(body.current, focusable);
  }, [body, close, setActions, action, submit]);
  return submit;
}
