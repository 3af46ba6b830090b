import { useEffect, useRef } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { registerDraftSaver } from "#core/session/farewell.ts";
import { watchForm } from "./changeMarks.ts";
import { useConfirmNavigation } from "./useConfirmNavigation.tsx";

type UnsavedGuardOptions = {
  /** Whether something would be lost by now. */
  holdsUnsaved: () => boolean;
  /** Keeps it for later; where there are no drafts, none is offered. */
  saveDraft?: () => boolean;
};

/** Asks before a form is left with something unsaved in it. */
export function useUnsavedGuard<V extends FieldValues>(
  form: UseFormReturn<V, unknown, any>,
  { holdsUnsaved, saveDraft }: UnsavedGuardOptions,
) {
  const guard = useConfirmNavigation({ isDraft: !!saveDraft, actions: saveDraft && { draft: saveDraft } });
  const isUnsaved = useRef(false);
  useEffect(() => registerDraftSaver(() => isUnsaved.current && saveDraft?.()));
  useChangeEffect(() => {
    function look() {
      const holds = holdsUnsaved();
      // told only what is new: a form that is let go to be left is not held again on the way
      if (holds !== isUnsaved.current) guard.updateBlockState((isUnsaved.current = holds));
    }
    look();
    return watchForm(form, look);
  }, [form]);
  return guard;
}
