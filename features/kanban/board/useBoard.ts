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

/** What can be done with the open board and its cards. */
export function useBoardActions() {
  const store = useAppStore();
  return useMemo(
    () => ({
      /** Shows a card where it was dropped, until `end` tells that its move is over, agreed to or not. */
      begin: (move: Move) => void store.dispatch(startMove(move)),
      end: (hiringId: Id) => void store.dispatch(endMove(hiringId)),
      /** Loads anew what stands around a candidate, who may have gone. */
      doubt: (candidateId: Id) => void store.dispatch(doubtCard(candidateId)),
      /** A new place in its own column was refused: the card stays there on the screen until the column is loaded again. */
      keep: (move: Move) => void store.dispatch(keepOrder(move)),
    }),
    [store],
  );
}

/** The open board as it shows. */
export function useBoard() {
  const columns = useAppSelector(shownColumns);
  const { status } = useAppSelector(readBoard);
  return { status, columns };
}

/** Opens a vacancy's board and keeps it loaded as far as it is looked at. Stands once, in the board's page. */
export function useOpenBoard(vacancyId: Id) {
  const store = useAppStore();
  const { key } = useLocation();
  const { columns, status } = useAppSelector(readBoard);
  const { get, load } = useCandidateOperations();
  // the candidates worker reloads only known candidates, and a new card belongs to an unknown one
  useServerEvents({
    "candidates.update"(data) {
      const id = eventRecordId(data);
      if (id && !get(id)) void load(id);
    },
  });
  const { fill, show } = useMemo(() => {
    const seen: Record<Id, { first: number; last: number }> = {};
    /** Loads the next page that somebody would see a gap of; when it has come, all columns are looked at again. */
    function fill() {
      const { columns: held, status: now, vacancyId: open } = readBoard(store.getState());
      if (now === "loading" || open !== vacancyId) return;
      for (const [stepId, { first, last }] of Object.entries(seen)) {
        const page = pageToLoad(held[stepId] ?? [], first, last, pageSize);
        if (page !== undefined) return void store.dispatch(loadCards({ vacancyId, of: { stepId, page } }));
      }
    }
    /** Tells which rows of a column are in view. */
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
    // after a failure nobody asks again before there is a reason to
    if (status === "success") fill();
  }, [columns, status]);
  return { show, fill };
}
