import { useCallback, useRef } from "react";
import type { Id } from "#common/api.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { surveys } from "../../store.ts";
import { surveysNeedReviewer } from "./values.ts";

/** Returns a function that checks whether answers to surveys need a reviewer, based on the records in the store. */
export function useReviewerCheck() {
  const { getState } = useAppStore();
  return useCallback((surveyIds: Id[]) => surveysNeedReviewer(getState().records, surveyIds), [getState]);
}

/** Returns whether answers to surveys need a reviewer. Loads their questions, since pickers load surveys without them. */
export function useNeedsReviewer(surveyIds: Id[]) {
  const { load } = surveys.hooks.useOperations(["fields"]);
  const requested = useRef(new Set<Id>());
  useEffectOn(() => {
    for (const id of surveyIds) {
      if (!id || requested.current.has(id)) continue;
      requested.current.add(id);
      void load(id).then((isLoaded) => {
        if (!isLoaded) requested.current.delete(id);
      });
    }
  }, [surveyIds.join()]);
  return useAppSelector(({ records }) => surveysNeedReviewer(records, surveyIds));
}
