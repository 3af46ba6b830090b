import { useEffect } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
import { focusFirst } from "../form/focusFirst.ts";
import { useLatest } from "../select/useLatest.ts";
import { useCurrentModal } from "./CurrentModal.tsx";

const fields = "input:not([type=hidden], [type=file], [tabindex='-1']), textarea, button, [tabindex='0']";

/**
 * Lets a button of the dialog send the form inside it, and shows there that it is being sent. The dialog closes when `send`
 * gives true; else what was typed stays, to be sent again.
 */
export function useDialogForm<V extends FieldValues, O>(
  { handleSubmit }: UseFormReturn<V, unknown, O>,
  send: (values: O) => Promise<unknown>,
  action = "submit",
) {
  const { body, actions, update, close } = useCurrentModal();
  const submit = useLatest(
    handleSubmit(async (values) => {
      const pressed = document.activeElement as HTMLElement | null;
      update({ status: "loading" });
      const isDone = await send(values);
      update({ status: "unset" });
      if (isDone === true) return close();
      // a button that turns cannot keep the focus
      setTimeout(() => document.activeElement?.contains(pressed) && pressed?.focus());
    }),
  );
  useEffect(() => {
    actions({ [action]: () => void submit.current(), cancel: close }, { rewrite: true });
    focusFirst(body.current, fields);
  }, []);
  return submit;
}
