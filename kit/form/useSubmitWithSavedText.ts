import { use, useEffect, useEffectEvent, useRef, type SyntheticEvent } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
import { isSame } from "#core/lib/same.ts";
import { NavigationBlockContext } from "#core/navigation/RouterRoot.tsx";
import { registerDraftSaver } from "#core/session/draftSavers.ts";
import type { Unsent } from "#core/state/unsent.ts";

/**
 * Saves the text of a form when the form unmounts or the session ends, and restores it when the form opens again. Returns the form's submit
 * handler.
 *
 * `isWritten` checks whether there is text to save. `send` resolves to whether the text was sent, and can clear the form before.
 */
export function useSubmitWithSavedText<T extends FieldValues>(
  { first, save, removeFirst }: Unsent<T>,
  methods: UseFormReturn<T>,
  isWritten: (values: T) => boolean,
  send: (values: T) => Promise<boolean>,
) {
  const state = useRef<{ isOpen: boolean; /** Values that are being sent. */ sending?: T }>({ isOpen: true });
  const { getValues, reset, formState } = methods;
  const { isDirty } = formState;

  useEffect(() => {
    if (!first || isDirty) return;
    reset(first, { keepDefaultValues: true });
    removeFirst();
  }, [first, isDirty, reset, removeFirst]);

  const saveText = useEffectEvent(() => {
    // Copied, because the form may stay mounted and change its values.
    const values = structuredClone(getValues());
    if (isWritten(values) && !isSame(values, state.current.sending)) save(values);
  });
  useEffect(() => {
    const current = state.current;
    current.isOpen = true;
    const unregister = registerDraftSaver(() => saveText());
    return () => {
      unregister();
      current.isOpen = false;
      saveText();
    };
  }, []);

  // The browser asks for confirmation before closing the window, which would lose the text.
  const { block } = use(NavigationBlockContext);
  useEffect(() => (isDirty ? block() : undefined), [isDirty, block]);

  async function submit(values: T) {
    const sending = getValues();
    state.current.sending = sending;
    const isSent = await send(values);
    if (state.current.sending === sending) state.current.sending = undefined;
    const isStillInForm = state.current.isOpen && isSame(getValues(), sending);
    if (!isSent && !isStillInForm) save(values);
  }
  return (event?: SyntheticEvent) => methods.handleSubmit(submit)(event);
}
