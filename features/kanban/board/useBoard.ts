import { useMemo } from "react";
import { useLocation } from "react-router";
import type { Id } from "#common/api.ts";
import { useDebouncedCallback } from "#core/hooks/useDebouncedCallback.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { useCandidateOperations } from "#features/candidates/public.ts";
import { wasRequested } from "#kit/section/prepared.ts";
import { pageToLoad } from "./columns.ts";
import {
  startMove,
  markCardOutdated,
  endMove,
  keepPosition,
  hideHirings,
  loadCards,
  openBoard,
  pageSize,
  readBoard,
  shownColumns,
  type Move,
} from "./store.ts";

/** Returns the actions for the board and its cards. */
export function useBoardActions() {
  const store = useAppStore();
  return useMemo(
    () => ({
      /** Shows a card at its new position until `endMove` is called after the response. */
      startMove: (move: Move) => void store.dispatch(startMove(move)),
      endMove: (hiringId: Id) => void store.dispatch(endMove(hiringId)),
      /** Reloads the column of a candidate, whose card may have left the board. */
      markCardOutdated: (candidateId: Id) => void store.dispatch(markCardOutdated(candidateId)),
      /** Keeps the card at its new position within the column until the column is reloaded, although the service rejected the move. */
      keepPosition: (move: Move) => void store.dispatch(keepPosition(move)),
    }),
    [store],
  );
}

/** Returns the open board with pending moves. */
export function useBoard() {
  const columns = useAppSelector(shownColumns);
  const { status, isLoaded = false } = useAppSelector(readBoard);
  return { status, isLoaded, columns };
}

/** Opens a vacancy's board and loads its visible cards. Must be used once, in the board's page. */
export function useOpenBoard(vacancyId: Id) {
  const store = useAppStore();
  const { key } = useLocation();
  const { columns, status } = useAppSelector(readBoard);
  const { get, load } = useCandidateOperations();
  const canReadHirings = useCan()("candidates.information.vacancies.read");
  // the user may have opened another board meanwhile
  const reloadCards = useDebouncedCallback(() => void store.dispatch(loadCards({ vacancyId: readBoard(store.getState()).vacancyId! })));
  useServerEvents({
    "candidates.update"(data) {
      // without this permission, a candidate is returned without their step
      if (!canReadHirings) return reloadCards();
      const id = eventRecordId(data);
      // loads a candidate who is new on the board; the candidates' worker reloads only those that are already in the store
      if (id && !get(id)) void load(id);
    },
  });
  const { loadVisibleCards, setVisibleRows } = useMemo(() => {
    const visibleRows: Record<Id, { first: number; end: number }> = {};
    /** Loads the first page with a visible gap. The effect below calls this function again after the response, until there are no gaps. */
    function loadVisibleCards() {
      const { columns: currentColumns, status: currentStatus, vacancyId: openVacancyId } = readBoard(store.getState());
      if (currentStatus === "loading" || openVacancyId !== vacancyId) return;
      for (const [stepId, { first, end }] of Object.entries(visibleRows)) {
        const page = pageToLoad(currentColumns[stepId] ?? [], first, end, pageSize);
        if (page !== undefined) return void store.dispatch(loadCards({ vacancyId, column: { stepId, page } }));
      }
    }
    /** Sets the visible rows of a column. */
    function setVisibleRows(stepId: Id, first: number, end: number) {
      visibleRows[stepId] = { first, end };
      loadVisibleCards();
    }
    return { loadVisibleCards, setVisibleRows };
  }, [store, vacancyId]);

  useEffectOn(() => {
    if (!wasRequested(`/kanban/${vacancyId}`, key)) {
      store.dispatch(openBoard(vacancyId));
      void store.dispatch(loadCards({ vacancyId }));
    }
    // without an id, closes the board
    return () => void store.dispatch(openBoard());
  }, [vacancyId]);
  useEffectOn(() => void store.dispatch(hideHirings(!canReadHirings)), [vacancyId, canReadHirings]);
  useEffectOn(() => {
    // after an error, requests are not repeated automatically
    if (status === "success") loadVisibleCards();
  }, [columns, status]);
  return { setVisibleRows, loadVisibleCards };
}
