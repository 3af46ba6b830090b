import { useMemo } from "react";
import { useLocation } from "react-router";
import type { Id } from "#common/api.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { useCandidateOperations } from "#features/candidates/public.ts";
import { wasRequested } from "#kit/section/prepared.ts";
import { pageToLoad } from "./columns.ts";
import { startMove, doubtCard, endMove, keepOrder, loadCards, openBoard, pageSize, readBoard, shownColumns, type Move } from "./store.ts";

/** Returns the actions for the board and its cards. */
export function useBoardActions() {
  const store = useAppStore();
  return useMemo(
    () => ({
      /** Shows a card at its new position until `end` is called after the response. */
      begin: (move: Move) => void store.dispatch(startMove(move)),
      end: (hiringId: Id) => void store.dispatch(endMove(hiringId)),
      /** Reloads the cards around a candidate who may have left the board. */
      doubt: (candidateId: Id) => void store.dispatch(doubtCard(candidateId)),
      /** Keeps the card at a refused position within its column until the column is reloaded. */
      keep: (move: Move) => void store.dispatch(keepOrder(move)),
    }),
    [store],
  );
}

/** Returns the open board with pending moves. */
export function useBoard() {
  const columns = useAppSelector(shownColumns);
  const { status } = useAppSelector(readBoard);
  return { status, columns };
}

/** Opens a vacancy's board and loads its visible cards. Must be used once, in the board's page. */
export function useOpenBoard(vacancyId: Id) {
  const store = useAppStore();
  const { key } = useLocation();
  const { columns, status } = useAppSelector(readBoard);
  const { get, load } = useCandidateOperations();
  // the candidates' worker reloads only known candidates, but a new card belongs to an unknown one
  useServerEvents({
    "candidates.update"(data) {
      const id = eventRecordId(data);
      if (id && !get(id)) void load(id);
    },
  });
  const { fill, show } = useMemo(() => {
    const seen: Record<Id, { first: number; last: number }> = {};
    /** Loads the next page with a visible gap, then checks all columns again. */
    function fill() {
      const { columns: held, status: now, vacancyId: open } = readBoard(store.getState());
      if (now === "loading" || open !== vacancyId) return;
      for (const [stepId, { first, last }] of Object.entries(seen)) {
        const page = pageToLoad(held[stepId] ?? [], first, last, pageSize);
        if (page !== undefined) return void store.dispatch(loadCards({ vacancyId, of: { stepId, page } }));
      }
    }
    /** Sets the visible rows of a column. */
    function show(stepId: Id, first: number, last: number) {
      seen[stepId] = { first, last };
      fill();
    }
    return { fill, show };
  }, [store, vacancyId]);

  useChangeEffect(() => {
    if (!wasRequested(`/kanban/${vacancyId}`, key)) {
      store.dispatch(openBoard(vacancyId));
      void store.dispatch(loadCards({ vacancyId }));
    }
    return () => void store.dispatch(openBoard());
  }, [vacancyId]);
  useChangeEffect(() => {
    // after an error, requests are not repeated automatically
    if (status === "success") fill();
  }, [columns, status]);
  return { show, fill };
}
