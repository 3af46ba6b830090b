import { use, useEffect, useEffectEvent, useRef, type SyntheticEvent } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
import { isSame } from "#core/lib/same.ts";
import { NavigationBlockContext } from "#core/navigation/RouterRoot.tsx";
import { registerDraftSaver } from "#core/session/draftSavers.ts";
import type { Unsent } from "#core/state/unsent.ts";

/**
 * Saves a form's text when it unmounts or the session ends, and restores it later. `isWritten` checks whether there is text. Returns the
 * submit handler around `send`, which resolves to whether the text was sent and can clear the form immediately.
 */
export function useSavedText<T extends FieldValues>(
  { first, save, removeFirst }: Unsent<T>,
  methods: UseFormReturn<T>,
  isWritten: (values: T) => boolean,
  send: (values: T) => Promise<boolean>,
) {
  const state = useRef<{ isOpen: boolean; /** Values that are being sent. */ sent?: T }>({ isOpen: true });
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
    if (isWritten(values) && !isSame(values, state.current.sent)) save(values);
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

  // Closing the window would lose the text.
  const { block } = use(NavigationBlockContext);
  useEffect(() => (isDirty ? block() : undefined), [isDirty, block]);

  async function submit(values: T) {
    const sent = getValues();
    state.current.sent = sent;
    const isSent = await send(values);
    if (state.current.sent === sent) state.current.sent = undefined;
    // Sending failed after the form was closed or cleared.
    if (!isSent && !(state.current.isOpen && isSame(getValues(), sent))) save(values);
  }
  return (event?: SyntheticEvent) => methods.handleSubmit(submit)(event);
}
