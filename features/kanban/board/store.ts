import { createSelector, createSlice, isDraft, isFulfilled, original, type PayloadAction } from "@reduxjs/toolkit";
import type { Id, Records } from "#common/api.ts";
import type { CandidatesStep, CandidatesVacancy } from "#common/records/candidateHiring.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { isAbortedRequest } from "#core/requests/aborted.ts";
import { requestAction } from "#core/requests/action.ts";
import { get } from "#core/requests/requests.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { latestOnly } from "#core/requests/latestOnly.ts";
import { clear } from "#core/state/coreSlice.ts";
import type { RootState } from "#core/state/hooks.ts";
import { addToStore, sliceReader } from "#core/state/stores.ts";
import {
  markOutdated,
  mergePage,
  insertCard,
  reorderCard,
  stepOf,
  withoutCards,
  type Card,
  type Columns,
  type ReturnedCard,
} from "./columns.ts";

export const pageSize = 25;

/** A move that is being saved. The card is shown at its new position until the service responds. */
export type Move = { hiringId: Id; stepId: Id; ordering: number };

type BoardState = {
  /** The vacancy of the open board. */
  vacancyId?: Id;
  /** The cards according to the service, without pending moves. */
  columns: Columns;
  moves: Move[];
  status: RequestStatus;
  /** Whether the first cards were loaded. Steps without cards can be missing in `columns`. */
  isLoaded?: boolean;
  /** Whether cards have moved since the last request for cards was sent, so that its response may be outdated. */
  hasMovesSinceRequest?: boolean;
  /** Whether the user cannot read the hirings of candidates, so that other responses contain none. */
  areHiringsHidden?: boolean;
};

const closedBoard: BoardState = { columns: {}, moves: [], status: "unset" };

type CardsQuery = {
  vacancyId: Id;
  /** A page of one column, starting at 0; omitted for the first cards of all columns. */
  column?: { stepId: Id; page: number };
};

/** @internal */
export const requestCards = requestAction("kanban/cards", ({ vacancyId, column }: CardsQuery, signal) =>
  get<Id[]>(["candidates", "steps"], {
    params: { filters: { vacancyId, stepIds: column && [column.stepId] }, page: column && column.page + 1, relations: ["linkedVacancy"] },
    signal,
  }),
);
/** Loads the first cards of all columns, which replace the board, or adds a page to one column. */
export const loadCards = latestOnly(requestCards);

type BoardResponse = { entities?: Records; result?: unknown };
const recordsIn = ({ entities = {} }: BoardResponse) => ({
  people: entities.candidate ?? {},
  hirings: entities.candidatesVacancy ?? {},
  candidateSteps: entities.candidatesStep ?? {},
});

const toCard = ({ id, candidateId }: CandidatesVacancy, candidateStep: CandidatesStep): Card => ({
  hiringId: id,
  candidateId: candidateId!,
  candidateStepId: candidateStep.id,
  ordering: candidateStep.ordering ?? 0,
});

function cardsOf(response: BoardResponse): ReturnedCard[] {
  const { hirings, candidateSteps } = recordsIn(response);
  return (response.result as Id[]).flatMap((id) => {
    const candidateStep = candidateSteps[id];
    const hiring = candidateStep && hirings[candidateStep.candidateVacancyId!];
    return hiring ? [{ ...toCard(hiring, candidateStep), stepId: candidateStep.stepId!, index: candidateStep.index! }] : [];
  });
}

/** Reads long columns without the overhead of the store's proxies. */
const unwrap = (columns: Columns): Columns => (isDraft(columns) ? original(columns)! : columns);

/** Updates the board after any response with a hiring's steps: from a form, a menu or an event about a colleague's move. */
function applyResponse(state: BoardState, response: BoardResponse): void {
  const { people, hirings, candidateSteps } = recordsIn(response);
  const isDeleted = ({ candidateId, hiringId }: Card) => {
    const hiringIds = people[candidateId]?.linkedVacancies;
    return !!hiringIds && !hiringIds.includes(hiringId);
  };
  if (!state.areHiringsHidden) state.columns = withoutCards(unwrap(state.columns), isDeleted);
  for (const hiring of Object.values(hirings)) {
    if (!hiring.linkedSteps || hiring.vacancyId !== state.vacancyId) continue;
    const currentStep = hiring.linkedSteps.map((id) => candidateSteps[id]).find((candidateStep) => candidateStep?.current);
    moveToCurrentStep(state, hiring, currentStep);
  }
}

/**
 * Moves the card of a hiring to its current step, or removes it if the hiring was archived. Unless the user moved a loaded card, the
 * `ordering` of other cards is uncertain, so they are marked for reloading.
 */
function moveToCurrentStep(state: BoardState, hiring: CandidatesVacancy, currentStep?: CandidatesStep): void {
  const columns = unwrap(state.columns);
  const stepId = hiring.status === "active" ? currentStep?.stepId : undefined;
  const oldStepId = stepOf(columns, hiring.id);
  const oldCard = columns[oldStepId ?? ""]?.find((card) => card?.hiringId === hiring.id);
  const hasGap = (id: Id) => columns[id]!.includes(null);
  // columns contain null for cards that are not loaded; one of these gaps may already be this hiring
  const mayBeInGap = !oldCard && Object.keys(columns).some(hasGap);

  if (!stepId) state.columns = withoutCards(columns, (card) => card.hiringId === hiring.id);
  else if (!mayBeInGap) state.columns = insertCard(columns, stepId, toCard(hiring, currentStep!));

  const isUnchanged = oldCard && oldStepId === stepId && oldCard.ordering === currentStep?.ordering;
  if (isUnchanged) return;
  const isOwnMove = state.moves.some(({ hiringId }) => hiringId === hiring.id);
  if (!isOwnMove || mayBeInGap) state.columns = markOutdated(unwrap(state.columns), (id) => id === stepId || (mayBeInGap && hasGap(id)));
  state.hasMovesSinceRequest = true;
}

const board = createSlice({
  name: "kanban/board",
  initialState: closedBoard,
  reducers: {
    /** Opens the board of a vacancy. Without an id, closes the open board. */
    open: (_, { payload }: PayloadAction<Id | undefined>): BoardState => (payload ? { ...closedBoard, vacancyId: payload } : closedBoard),
    hideHirings: (state, { payload }: PayloadAction<boolean>) => void (state.areHiringsHidden = payload),
    /** Shows a card at its new position while the move is being saved. */
    startMove: (state, { payload }: PayloadAction<Move>) => {
      state.moves = [...state.moves.filter(({ hiringId }) => hiringId !== payload.hiringId), payload];
    },
    /** Shows a card at its position according to the service again. */
    endMove: (state, { payload }: PayloadAction<Id>) => {
      state.moves = state.moves.filter(({ hiringId }) => hiringId !== payload);
    },
    /** Marks the column of a candidate as possibly outdated, for example if a colleague's move made a request fail. */
    markCardOutdated: (state, { payload }: PayloadAction<Id>) => {
      const columns = unwrap(state.columns);
      state.columns = markOutdated(columns, (stepId) => columns[stepId]!.some((card) => card?.candidateId === payload));
    },
    /** Keeps a card at its new position within the column, although the service rejected the move. */
    keepPosition: (state, { payload }: PayloadAction<Move>) => {
      state.columns = reorderCard(unwrap(state.columns), payload.stepId, payload.hiringId, payload.ordering);
    },
  },
  extraReducers: (builder) =>
    builder
      .addCase(clear, () => closedBoard)
      .addCase(forgetRecords, (state, { payload: { kind, ids } }) => {
        if (kind === "candidatesVacancy") state.columns = withoutCards(unwrap(state.columns), ({ hiringId }) => ids.includes(hiringId));
        if (kind === "candidate") state.columns = withoutCards(unwrap(state.columns), ({ candidateId }) => ids.includes(candidateId));
      })
      .addCase(requestCards.pending, (state, { meta }) => {
        if (meta.arg.vacancyId !== state.vacancyId) return;
        state.status = "loading";
        state.hasMovesSinceRequest = false;
      })
      .addCase(requestCards.rejected, (state, { meta, error }) => {
        if (meta.arg.vacancyId === state.vacancyId && !isAbortedRequest(error)) state.status = "error";
      })
      .addCase(requestCards.fulfilled, (state, { meta, payload }) => {
        const { vacancyId, column } = meta.arg;
        if (vacancyId !== state.vacancyId) return;
        const counts = (payload.meta?.candidateStepsCountByStep ?? {}) as Record<Id, number>;
        const page = { stepId: column?.stepId, page: column?.page ?? 0, size: pageSize };
        const columns = mergePage(column ? unwrap(state.columns) : {}, cardsOf(payload), counts, page);
        state.columns = state.hasMovesSinceRequest ? markOutdated(columns, () => true) : columns;
        state.status = "success";
        state.isLoaded = true;
      })
      .addMatcher(isFulfilled, (state, action) => {
        if (state.vacancyId && !requestCards.fulfilled.match(action)) applyResponse(state, (action.payload ?? {}) as BoardResponse);
      }),
});

export const { open: openBoard, hideHirings, startMove, endMove, keepPosition, markCardOutdated } = board.actions;

addToStore({ key: "kanban.board", reducer: board.reducer });
const readSlice = sliceReader<BoardState>("kanban.board");
export const readBoard = (state: RootState) => readSlice(state) ?? closedBoard;

/** Returns the columns with pending moves applied. */
export const shownColumns = createSelector(
  [(state: RootState) => readBoard(state).columns, (state: RootState) => readBoard(state).moves],
  (columns, moves) =>
    moves.reduce((current, { hiringId, stepId, ordering }) => {
      const from = stepOf(current, hiringId);
      const card = from && current[from]!.find((other) => other?.hiringId === hiringId);
      return card ? insertCard(current, stepId, { ...card, ordering }) : current;
    }, columns),
);
