import { use, useEffect, useEffectEvent, useRef, type SyntheticEvent } from "react";
import type { UseFormReturn } from "react-hook-form";
import type { Id } from "#common/api.ts";
import { NavigationBlockContext } from "#core/navigation/RouterRoot.tsx";
import type { AttachedFile } from "#features/files/public.ts";
import { useUnsentComment } from "./store.ts";

export type Written = { text: string; files: AttachedFile[] };

/**
 * Keeps what somebody writes in a form when the form goes, and fills it in when they come back. `id` is what they write about and
 * `original` the text they began with. Gives the form's submit handler around `send`, which tells whether the text has gone.
 */
export function useKeptText(id: Id, methods: UseFormReturn<Written>, send: (values: Written) => Promise<boolean>, original = "") {
  const { first, keep, drop } = useUnsentComment(id);
  const state = useRef({ isOpen: true, isOnItsWay: false });
  const { getValues, reset, formState } = methods;
  const { isDirty } = formState;

  useEffect(() => {
    if (!first || isDirty) return;
    reset(first, { keepDefaultValues: true });
    drop();
  }, [first, isDirty, reset, drop]);

  const leave = useEffectEvent(() => {
    const { text, files } = getValues();
    const isWritten = files.length > 0 || text.trim() !== original.trim();
    if (isWritten && !state.current.isOnItsWay) keep(id, { text, files });
  });
  useEffect(() => {
    const current = state.current;
    current.isOpen = true;
    return () => {
      current.isOpen = false;
      leave();
    };
  }, []);

  // a closed window would take it along
  const { block } = use(NavigationBlockContext);
  useEffect(() => (isDirty ? block() : undefined), [isDirty, block]);

  async function submit(values: Written) {
    state.current.isOnItsWay = true;
    const hasGone = await send(values);
    state.current.isOnItsWay = false;
    // refused after the form was closed
    if (!hasGone && !state.current.isOpen) keep(id, values);
  }
  return (event?: SyntheticEvent) => methods.handleSubmit(submit)(event);
}
