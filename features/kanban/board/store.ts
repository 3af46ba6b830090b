import { createSelector, createSlice, isDraft, isFulfilled, original, type PayloadAction } from "@reduxjs/toolkit";
import type { Id, Records } from "#common/api.ts";
import type { CandidatesStep, CandidatesVacancy } from "#common/records/candidateHiring.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { isAbortedRequest } from "#core/requests/aborted.ts";
import { requestAction } from "#core/requests/action.ts";
import { get } from "#core/requests/ask.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { newest } from "#core/requests/newest.ts";
import { clear } from "#core/state/coreSlice.ts";
import type { RootState } from "#core/state/hooks.ts";
import { addToStore, partReader } from "#core/state/stores.ts";
import { aged, filled, placed, reordered, stepOf, without, type Card, type Columns, type FoundCard } from "./columns.ts";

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
  /** Whether cards were moved while a response was pending, which may therefore be outdated. */
  isOvertaken?: boolean;
};

const closed: BoardState = { columns: {}, moves: [], status: "unset" };

type Asked = {
  vacancyId: Id;
  /** A page of one column, starting at 0; omitted for the first cards of all columns. */
  of?: { stepId: Id; page: number };
};

export const requestCards = requestAction("kanban/cards", ({ vacancyId, of }: Asked, signal) =>
  get<Id[]>(["candidates", "steps"], {
    params: { filters: { vacancyId, stepIds: of && [of.stepId] }, page: of && of.page + 1 },
    signal,
  }),
);
/** Loads cards. The whole board starts anew, a page is added to what is there. */
export const loadCards = newest(requestCards);

type Reply = { entities?: Records; result?: unknown };
const tables = ({ entities = {} }: Reply) => ({
  people: entities.candidate ?? {},
  hirings: entities.candidatesVacancy ?? {},
  stands: entities.candidatesStep ?? {},
});

const toCard = ({ id, candidateId }: CandidatesVacancy, stand: CandidatesStep): Card => ({
  hiringId: id,
  candidateId: candidateId!,
  standId: stand.id,
  ordering: stand.ordering ?? 0,
});

function cardsOf(reply: Reply): FoundCard[] {
  const { hirings, stands } = tables(reply);
  return (reply.result as Id[]).flatMap((id) => {
    const stand = stands[id];
    const hiring = stand && hirings[stand.candidateVacancyId!];
    return hiring ? [{ ...toCard(hiring, stand), stepId: stand.stepId!, index: stand.index! }] : [];
  });
}

/** Reads long columns without the overhead of the store's proxies. */
const plain = (columns: Columns): Columns => (isDraft(columns) ? original(columns)! : columns);

/**
 * Updates the board after any response with a hiring's steps: from a form, a menu or an event about a colleague's move. The numbers of
 * other cards are known only after the user's own moves; otherwise the visible cards are reloaded.
 */
function follow(state: BoardState, reply: Reply): void {
  const { people, hirings, stands } = tables(reply);
  const isGone = ({ candidateId, hiringId }: Card) => people[candidateId]?.linkedVacancies?.includes(hiringId) === false;
  state.columns = without(plain(state.columns), isGone);
  for (const hiring of Object.values(hirings)) {
    if (!hiring.linkedSteps || hiring.vacancyId !== state.vacancyId) continue;
    const stand = hiring.linkedSteps.map((id) => stands[id]).find((one) => one?.current);
    const columns = plain(state.columns);
    const stepId = stand?.boardId === state.vacancyId ? stand!.stepId! : undefined;
    const from = stepOf(columns, hiring.id);
    const before = columns[from ?? ""]?.find((card) => card?.hiringId === hiring.id);
    const isGap = (id: Id) => columns[id]!.includes(null);
    // a card that was not loaded may already be included in the count
    const isCounted = !before && Object.keys(columns).some(isGap);
    const isSame = from === stepId && before?.ordering === stand?.ordering;
    const isOwn = state.moves.some(({ hiringId }) => hiringId === hiring.id);

    if (!stepId) state.columns = without(columns, (card) => card.hiringId === hiring.id);
    else if (!isCounted) state.columns = placed(columns, stepId, toCard(hiring, stand!));
    if (isSame && before) continue;
    if (!isOwn) state.columns = aged(plain(state.columns), (id) => id === stepId || (isCounted && isGap(id)));
    state.isOvertaken = true;
  }
}

const board = createSlice({
  name: "kanban/board",
  initialState: closed,
  reducers: {
    /** Opens the board of a vacancy, or closes it. */
    open: (_, { payload }: PayloadAction<Id | undefined>): BoardState => (payload ? { ...closed, vacancyId: payload } : closed),
    /** Starts a move. */
    begin: (state, { payload }: PayloadAction<Move>) => {
      state.moves = [...state.moves.filter(({ hiringId }) => hiringId !== payload.hiringId), payload];
    },
    /** Ends a move: the card is shown at the position known to the service. */
    end: (state, { payload }: PayloadAction<Id>) => {
      state.moves = state.moves.filter(({ hiringId }) => hiringId !== payload);
    },
    /** Marks a column as possibly outdated after an error, since others may have changed it. */
    doubt: (state, { payload }: PayloadAction<Id>) => {
      const columns = plain(state.columns);
      state.columns = aged(columns, (stepId) => columns[stepId]!.some((card) => card?.candidateId === payload));
    },
    keep: (state, { payload }: PayloadAction<Move>) => {
      state.columns = reordered(plain(state.columns), payload.stepId, payload.hiringId, payload.ordering);
    },
  },
  extraReducers: (builder) =>
    builder
      .addCase(clear, () => closed)
      .addCase(forgetRecords, (state, { payload: { kind, ids } }) => {
        if (kind === "candidatesVacancy") state.columns = without(plain(state.columns), ({ hiringId }) => ids.includes(hiringId));
        if (kind === "candidate") state.columns = without(plain(state.columns), ({ candidateId }) => ids.includes(candidateId));
      })
      .addCase(requestCards.pending, (state, { meta }) => {
        if (meta.arg.vacancyId !== state.vacancyId) return;
        state.status = "loading";
        state.isOvertaken = false;
      })
      .addCase(requestCards.rejected, (state, { meta, error }) => {
        if (meta.arg.vacancyId === state.vacancyId && !isAbortedRequest(error)) state.status = "error";
      })
      .addCase(requestCards.fulfilled, (state, { meta, payload }) => {
        const { vacancyId, of } = meta.arg;
        if (vacancyId !== state.vacancyId) return;
        const counts = payload.meta?.candidateStepsCountByStep as Record<Id, number>;
        const asked = { stepId: of?.stepId, page: of?.page ?? 0, size: pageSize };
        const columns = filled(of ? plain(state.columns) : {}, cardsOf(payload), counts, asked);
        state.columns = state.isOvertaken ? aged(columns, () => true) : columns;
        state.status = "success";
      })
      .addMatcher(isFulfilled, (state, action) => {
        if (state.vacancyId && !requestCards.fulfilled.match(action)) follow(state, (action.payload ?? {}) as Reply);
      }),
});

export const { open: openBoard, begin: startMove, end: endMove, keep: keepOrder, doubt: doubtCard } = board.actions;

addToStore({ key: "kanban.board", reducer: board.reducer });
const readPart = partReader<BoardState>("kanban.board");
export const readBoard = (state: RootState) => readPart(state) ?? closed;

/** Returns the columns with pending moves applied. */
export const shownColumns = createSelector(
  [(state: RootState) => readBoard(state).columns, (state: RootState) => readBoard(state).moves],
  (columns, moves) =>
    moves.reduce((held, { hiringId, stepId, ordering }) => {
      const from = stepOf(held, hiringId);
      const card = from && held[from]!.find((one) => one?.hiringId === hiringId);
      return card ? placed(held, stepId, { ...card, ordering }) : held;
    }, columns),
);
