import { useEffect } from "react";
import { authSlice, sessionKeyOf, type SavedSession } from "#core/session/authSlice.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { storageKey } from "#core/state/saved.ts";
import { restoreUnsent, type UnsentTexts } from "#core/state/unsent.ts";
import { draftsActions, isFormOpen, readDrafts, type Draft, type DraftsState } from "#kit/drafts/draftsStore.ts";

type SavedState = { auth?: SavedSession; drafts?: DraftsState };
const parseState = (text: string | null): SavedState => JSON.parse(text ?? "{}");
const draftsIn = ({ drafts }: SavedState) => Object.entries(drafts?.forms ?? {}).filter(([id]) => !isFormOpen(id));

/** Shows drafts that the user saves or deletes in another tab. */
function useDraftsOfOtherTabs() {
  const { dispatch, getState } = useAppStore();
  useEffect(() => {
    function sync({ key, oldValue, newValue }: StorageEvent) {
      if (key !== storageKey) return;
      const [before, now] = [parseState(oldValue), parseState(newValue)];
      const isSameSession = sessionKeyOf(now.auth) === sessionKeyOf(getState().auth);
      if (!isSameSession) return;
      const { forms } = readDrafts(getState());
      const newer = draftsIn(now).filter(([id, { createdAt }]) => createdAt > (forms[id]?.createdAt ?? 0));
      const deletedIds = draftsIn(before).flatMap(([id]) => (id in forms && !now.drafts?.forms[id] ? [id] : []));
      if (newer.length || deletedIds.length) dispatch(draftsActions.sync({ saved: Object.fromEntries(newer), deletedIds }));
    }
    addEventListener("storage", sync);
    return () => removeEventListener("storage", sync);
  }, [dispatch, getState]);
}

/**
 * Shows drafts of other tabs, and deletes passwords in those of other clients. After the service ended a session, restores the user's unsaved
 * changes in the next one.
 */
export function useDraftsWorker() {
  useDraftsOfOtherTabs();
  const { dispatch } = useAppStore();
  useEffect(() => void dispatch(draftsActions.deletePasswords()), [dispatch]);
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
