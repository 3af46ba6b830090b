import { useEffect } from "react";
import { authSlice } from "#core/session/authSlice.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { restoreUnsent, type UnsentTexts } from "#core/state/unsent.ts";
import { draftsActions, type Draft } from "#kit/drafts/draftsStore.ts";

/** Gives people back what they were writing when the service ended their last session. */
export function useDraftsWorker() {
  const { dispatch } = useAppStore();
  const { left, farewell } = useAppSelector((state) => state.auth);
  useEffect(() => {
    // right after the farewell this page still stands for a moment
    if (!left || farewell !== null) return;
    dispatch(draftsActions.restore(left.drafts as Record<string, Draft>));
    // what an earlier version has left has none
    dispatch(restoreUnsent((left.unsent ?? {}) as UnsentTexts));
    dispatch(authSlice.actions.forgetLeft());
  }, [left, farewell, dispatch]);
}
