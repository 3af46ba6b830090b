import { useEffect } from "react";
import { authSlice } from "#core/session/authSlice.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { restoreUnsent, type UnsentTexts } from "#core/state/unsent.ts";
import { draftsActions, type Draft } from "#kit/drafts/draftsStore.ts";

/** Restores unsaved changes after the service ended the previous session. */
export function useDraftsWorker() {
  const { dispatch } = useAppStore();
  const { left, farewell } = useAppSelector((state) => state.auth);
  useEffect(() => {
    // this page is still shown for a moment after signing out
    if (!left || farewell !== null) return;
    dispatch(draftsActions.restore(left.drafts as Record<string, Draft>));
    // drafts of earlier versions have no unsent texts
    dispatch(restoreUnsent((left.unsent ?? {}) as UnsentTexts));
    dispatch(authSlice.actions.clearSavedInput());
  }, [left, farewell, dispatch]);
}
