import { useEffect } from "react";
import { authSlice } from "#core/session/authSlice.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { restoreUnsent, type UnsentTexts } from "#core/state/unsent.ts";
import { draftsActions, type Draft } from "#kit/drafts/draftsStore.ts";

/** After the service ended a session, restores the user's unsaved changes in the next one. */
export function useDraftsWorker() {
  const { dispatch } = useAppStore();
  const { left: savedInput, farewell: endReason } = useAppSelector((state) => state.auth);
  useEffect(() => {
    // the reason is removed when the user signs in again
    const isSignedOut = endReason !== null;
    if (!savedInput || isSignedOut) return;
    dispatch(draftsActions.restore(savedInput.drafts as Record<string, Draft>));
    // input saved by earlier versions has no unsent texts
    dispatch(restoreUnsent((savedInput.unsent ?? {}) as UnsentTexts));
    dispatch(authSlice.actions.clearSavedInput());
  }, [savedInput, endReason, dispatch]);
}
