import { useEffect } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { useLatest } from "#kit/select/useLatest.ts";

/** Lets a button of the dialog send the form inside it, and shows there that it is being sent. */
export function useDialogForm<V extends FieldValues, O>(
  { handleSubmit }: UseFormReturn<V, unknown, O>,
  send: (values: O) => Promise<unknown>,
  action = "submit",
) {
  const { actions, update, close } = useCurrentModal();
  const submit = useLatest(
    handleSubmit(async (values) => {
      update({ status: "loading" });
      await send(values);
      update({ status: "unset" });
    }),
  );
  useEffect(() => actions({ [action]: () => void submit.current(), cancel: close }, { rewrite: true }), []);
}
