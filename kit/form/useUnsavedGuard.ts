import { useEffect, useRef } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { registerDraftSaver } from "#core/session/draftSavers.ts";
import { watchForm } from "./dirtyState.ts";
import { useConfirmNavigation } from "./useConfirmNavigation.tsx";

type UnsavedGuardOptions = {
  /** Checks for unsaved changes. */
  hasUnsavedChanges: () => boolean;
  /** Saves a draft; missing for forms without drafts. */
  saveDraft?: () => boolean;
};

/** Asks for confirmation before leaving a form with unsaved changes. */
export function useUnsavedGuard<V extends FieldValues>(
  form: UseFormReturn<V, unknown, any>,
  { hasUnsavedChanges, saveDraft }: UnsavedGuardOptions,
) {
  const guard = useConfirmNavigation({ isDraft: !!saveDraft, actions: saveDraft && { draft: saveDraft } });
  const isUnsaved = useRef(false);
  useEffect(() => registerDraftSaver(() => isUnsaved.current && saveDraft?.()));
  useEffectOn(() => {
    function update() {
      const hasChanges = hasUnsavedChanges();
      // Updates only on changes, so that a released form is not blocked again while leaving.
      if (hasChanges === isUnsaved.current) return;
      isUnsaved.current = hasChanges;
      guard.updateBlockState(hasChanges);
    }
    update();
    return watchForm(form, update);
  }, [form]);
  return guard;
}
