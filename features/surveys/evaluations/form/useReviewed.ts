import { useCallback, useRef } from "react";
import type { Id } from "#common/api.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { surveys } from "../../store.ts";
import { needsReviewer } from "./values.ts";

/** Returns a function that checks whether answers to surveys need a reviewer, based on the records in the store. */
export function useReviewLookup() {
  const { getState } = useAppStore();
  return useCallback((surveyIds: Id[]) => needsReviewer(getState().records, surveyIds), [getState]);
}

/** Checks whether answers to surveys need a reviewer, and updates. Loads the questions, since pickers load surveys without them. */
export function useReviewed(surveyIds: Id[]) {
  const { load } = surveys.hooks.useOperations(["fields"]);
  const asked = useRef(new Set<Id>());
  const list = surveyIds.join();
  useChangeEffect(() => {
    for (const id of surveyIds) {
      if (!id || asked.current.has(id)) continue;
      asked.current.add(id);
      void load(id).then((isThere) => isThere || asked.current.delete(id));
    }
  }, [list]);
  return useAppSelector(({ records }) => needsReviewer(records, surveyIds));
}
