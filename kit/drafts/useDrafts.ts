import { useMemo } from "react";
import { useLocation } from "react-router";
import type { FormMode } from "#core/entity/itemPart.ts";
import { holdsSearched } from "#core/lib/search.ts";
import { translate } from "#core/i18n/translator.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { readPersisted, storageKey } from "#core/state/saved.ts";
import { newId } from "#core/lib/newId.ts";
import { useSnackbarInitiator } from "../feedback/SnackbarHost.tsx";
import { draftsActions, readDrafts, type Draft } from "./draftsStore.ts";

type DraftOptions = { id?: string | null; type?: string; mode?: FormMode };

const firstVisit = newId();

/**
 * The draft of a form, and the list of all drafts. That of a form without a record bears the name of the page's entry in
 * the browser's history: the page, its form and its indicator all find it, also after a reload.
 */
export function useDrafts({ id, type, mode }: DraftOptions = {}) {
  const { dispatch, getState } = useAppStore();
  const { show } = useSnackbarInitiator();
  const { forms, search, orderBy } = useAppSelector(readDrafts);
  const { key, state, pathname } = useLocation();
  const stateId = (state as { draftId?: string } | null)?.draftId;
  // whoever types in the address of a page has no key yet, but the same one every time
  const formId = id || stateId || (key === "default" ? firstVisit : key);
  const form = forms[formId];

  const list = useMemo(() => {
    const shown = Object.values(forms).filter(({ name }) => holdsSearched(name, search));
    return shown.toSorted((a, b) => (a[orderBy] < b[orderBy] ? -1 : a[orderBy] > b[orderBy] ? 1 : 0));
  }, [forms, search, orderBy]);

  return useMemo(
    () => ({
      stateId,
      formId,
      form,
      isCache: !!form,
      list,
      search,
      orderBy,
      updateSearch: (text: string) => void dispatch(draftsActions.touchSearch({ search: text })),
      get: (draftId: string): Draft | undefined => forms[draftId],
      /** False where nothing can be kept: the page stayed when its user signed out in another tab. */
      save(name: string, data: Record<string, unknown>, base: Record<string, unknown>) {
        if (!getState().auth.token) {
          show({ title: translate("drafts:notification.left.title"), message: translate("drafts:notification.left.message") }, "error");
          return false;
        }
        if (!type || !mode) return true;
        const keptAt = (id: string) => readPersisted<Draft>([storageKey, "drafts", "forms", id])?.createdAt;
        const createdAt = Date.now();
        // a duplicated tab writes its own new record
        const isOthers = mode !== "edit" && !!keptAt(formId) && keptAt(formId) !== forms[formId]?.createdAt;
        const draftId = isOthers ? newId() : formId;
        dispatch(draftsActions.save({ id: draftId, createdAt, type, mode, address: pathname, name, data, base }));
        if (keptAt(draftId) !== createdAt)
          show({ title: translate("drafts:notification.full.title"), message: translate("drafts:notification.full.message") }, "warning");
        return true;
      },
      remove: (draftId: string) => void dispatch(draftsActions.remove({ id: draftId })),
    }),
    [dispatch, getState, show, stateId, formId, form, list, search, orderBy, forms, type, mode, pathname],
  );
}

export type Drafts = ReturnType<typeof useDrafts>;
