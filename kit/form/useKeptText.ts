import { use, useEffect, useEffectEvent, useRef, type SyntheticEvent } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
import { isSame } from "#core/lib/same.ts";
import { NavigationBlockContext } from "#core/navigation/RouterRoot.tsx";
import { registerDraftSaver } from "#core/session/farewell.ts";
import type { Unsent } from "#core/state/unsent.ts";

/**
 * Keeps what somebody writes in a form when the form goes or the session ends, and fills it in when they come back. `isWritten` tells whether there is
 * anything to keep. Gives the form's submit handler around `send`, which tells whether the text has gone; it may empty the form at once.
 */
export function useSavedText<T extends FieldValues>(
  { first, keep, drop }: Unsent<T>,
  methods: UseFormReturn<T>,
  isWritten: (values: T) => boolean,
  send: (values: T) => Promise<boolean>,
) {
  const state = useRef<{ isOpen: boolean; /** What is on its way. */ sent?: T }>({ isOpen: true });
  const { getValues, reset, formState } = methods;
  const { isDirty } = formState;

  useEffect(() => {
    if (!first || isDirty) return;
    reset(first, { keepDefaultValues: true });
    drop();
  }, [first, isDirty, reset, drop]);

  const leave = useEffectEvent(() => {
    // the form may still stand for a moment, and goes on with its own values
    const values = structuredClone(getValues());
    if (isWritten(values) && !isSame(values, state.current.sent)) keep(values);
  });
  useEffect(() => {
    const current = state.current;
    current.isOpen = true;
    const forget = registerDraftSaver(() => leave());
    return () => {
      forget();
      current.isOpen = false;
      leave();
    };
  }, []);

  // a closed window would take it along
  const { block } = use(NavigationBlockContext);
  useEffect(() => (isDirty ? block() : undefined), [isDirty, block]);

  async function submit(values: T) {
    const sent = getValues();
    state.current.sent = sent;
    const hasGone = await send(values);
    if (state.current.sent === sent) state.current.sent = undefined;
    // refused after the form was closed or emptied
    if (!hasGone && !(state.current.isOpen && isSame(getValues(), sent))) keep(values);
  }
  return (event?: SyntheticEvent) => methods.handleSubmit(submit)(event);
}
