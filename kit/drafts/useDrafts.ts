import { useMemo } from "react";
import { useLocation } from "react-router";
import type { FormMode } from "#core/entity/itemSlice.ts";
import { nameMatchesSearch } from "#core/lib/search.ts";
import { translate } from "#core/i18n/translator.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { readPersisted, storageKey } from "#core/state/saved.ts";
import { newId } from "#core/lib/newId.ts";
import { useSnackbarInitiator } from "../feedback/SnackbarHost.tsx";
import { draftsActions, readDrafts, type Draft } from "./draftsStore.ts";

type DraftOptions = { id?: string | null; type?: string; mode?: FormMode };

/** Draft id for pages opened by URL, since their history entries all have the key "default". */
const defaultDraftId = newId();

/**
 * Returns the draft of a form, and the list of all drafts. The draft of an existing record has the record's id. That of a new record has
 * the key of the history entry, which the page, the form and the indicator share, and which survives a reload.
 */
export function useDrafts({ id, type, mode }: DraftOptions = {}) {
  const { dispatch, getState } = useAppStore();
  const { show } = useSnackbarInitiator();
  const { forms, search, orderBy } = useAppSelector(readDrafts);
  const { key, state, pathname } = useLocation();
  // Set if the form was opened from the list of drafts, or if it continues the draft of a deleted record.
  const stateId = (state as { draftId?: string } | null)?.draftId;
  const formId = id || stateId || (key === "default" ? defaultDraftId : key);
  const form = forms[formId];

  const list = useMemo(() => {
    const matching = Object.values(forms).filter(({ name }) => nameMatchesSearch(name, search));
    return matching.toSorted((a, b) => Number(a[orderBy] > b[orderBy]) - Number(a[orderBy] < b[orderBy]));
  }, [forms, search, orderBy]);

  return useMemo(
    () => ({
      formId,
      /** Draft of the form, if there is one. */
      form,
      /** Whether the form has a draft. */
      isCache: !!form,
      list,
      search,
      orderBy,
      updateSearch: (text: string) => void dispatch(draftsActions.touchSearch({ search: text })),
      get: (id: string): Draft | undefined => forms[id],
      /** Returns false if saving is impossible, because the user signed out in another tab. */
      save(name: string, data: Record<string, unknown>, base: Record<string, unknown>) {
        if (!getState().auth.token) {
          show({ title: translate("drafts:notification.left.title"), message: translate("drafts:notification.left.message") }, "error");
          return false;
        }
        const isDraftSupported = !!type && !!mode;
        if (!isDraftSupported) return true;
        const savedAt = (id: string) => readPersisted<Draft>([storageKey, "drafts", "forms", id])?.createdAt;
        const createdAt = Date.now();
        // If the user duplicated the tab, both tabs have the same draft id, but create different records.
        const isSavedByOtherTab = !!savedAt(formId) && savedAt(formId) !== forms[formId]?.createdAt;
        const savedId = mode !== "edit" && isSavedByOtherTab ? newId() : formId;
        dispatch(draftsActions.save({ id: savedId, createdAt, type, mode, address: pathname, name, data, base }));
        const isStorageFull = savedAt(savedId) !== createdAt;
        if (isStorageFull)
          show({ title: translate("drafts:notification.full.title"), message: translate("drafts:notification.full.message") }, "warning");
        return true;
      },
      remove: (id: string) => void dispatch(draftsActions.remove({ id })),
    }),
    [dispatch, getState, show, formId, form, list, search, orderBy, forms, type, mode, pathname],
  );
}

export type Drafts = ReturnType<typeof useDrafts>;
