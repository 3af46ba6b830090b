import { useMemo, useState } from "react";
import { useLocation } from "react-router";
import type { FormMode } from "#core/entity/itemPart.ts";
import { useAppDispatch, useAppSelector } from "#core/state/hooks.ts";
import { draftsActions, readDrafts, type Draft } from "./draftsStore.ts";

type DraftOptions = { id?: string | null; type?: string; mode?: FormMode };

/** The draft of a form, and the list of all drafts. A page draws the id once and hands it to its form and its indicator. */
export function useDrafts({ id, type, mode }: DraftOptions = {}) {
  const dispatch = useAppDispatch();
  const { forms, search, orderBy } = useAppSelector(readDrafts);
  const stateId = (useLocation().state as { draftId?: string } | null)?.draftId;
  const [drawnId] = useState(() => crypto.randomUUID());
  const formId = id || stateId || drawnId;
  const form = forms[formId];

  const list = useMemo(() => {
    const wanted = search.toLowerCase();
    const shown = Object.values(forms).filter(({ name }) => name.toLowerCase().includes(wanted));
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
      save(name: string, data: Record<string, unknown>) {
        if (type && mode && mode !== "unset") dispatch(draftsActions.save({ id: formId, createdAt: Date.now(), type, mode, name, data }));
      },
      remove: (draftId: string) => void dispatch(draftsActions.remove({ id: draftId })),
    }),
    [dispatch, stateId, formId, form, list, search, orderBy, forms, type, mode],
  );
}

export type Drafts = ReturnType<typeof useDrafts>;
