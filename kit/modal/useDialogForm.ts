import { useEffect } from "react";
import type { FieldValues, Path, UseFormReturn } from "react-hook-form";
import { collectFieldErrors } from "#core/requests/hearFaults.ts";
import { focusFirst } from "../form/focusFirst.ts";
import { serverErrorType } from "../form/useFieldState.ts";
import { useLatest } from "../select/useLatest.ts";
import { useCurrentModal } from "./CurrentModal.tsx";
import { useTypedText } from "./useTypedText.ts";

const fields = "input:not([type=hidden], [type=file], [tabindex='-1']), textarea, button, [tabindex='0']";

/**
 * Lets a button of the dialog send the form inside it, and shows there that it is being sent. The dialog closes when `send`
 * gives true; else what was typed stays, to be sent again, and fields that the service refused are marked.
 */
export function useDialogForm<V extends FieldValues, O>(
  methods: UseFormReturn<V, unknown, O>,
  send: (values: O) => Promise<unknown>,
  action = "submit",
) {
  const { handleSubmit, getValues, setError } = methods;
  const { body, actions, update, close } = useCurrentModal();
  useTypedText(methods);
  const submit = useLatest(
    handleSubmit(async (values) => {
      const pressed = document.activeElement as HTMLElement | null;
      update({ status: "loading" });
      // whatever goes wrong, the button can be pressed again
      const { result: isDone, faults } = await collectFieldErrors(() => send(values)).finally(() => update({ status: "unset" }));
      if (isDone === true) return close();
      // some dialogs show something else meanwhile, and their fields come back only now
      setTimeout(() => {
        for (const [property, messages] of Object.entries(faults))
          if (property in getValues()) setError(property as Path<V>, { type: serverErrorType, message: messages.join(" ") });
        // a button that turns cannot keep the focus
        if (document.activeElement?.contains(pressed)) pressed?.focus();
      });
    }),
  );
  useEffect(() => {
    actions({ [action]: () => void submit.current(), cancel: close }, { rewrite: true });
    focusFirst(body.current, fields);
  }, [body, close, actions, action, submit]);
  return submit;
}
