import type { Id } from "#common/api.ts";
import { shiftForInsert, shifted, shiftOf } from "#common/ordering.ts";

/** The position of a hiring on the board. */
export type Card = {
  hiringId: Id;
  candidateId: Id;
  /** Id of the candidate's step, with its status, note and date. */
  candidateStepId: Id;
  ordering: number;
  /** Whether other cards have moved since this one was loaded, so that its position may be outdated. */
  isOutdated?: boolean;
};
/** The cards of a step from the top, with null for each card that is not loaded. */
export type Column = (Card | null)[];
export type Columns = Record<Id, Column>;

/** A card as the service returns it. */
export type ReturnedCard = Card & { stepId: Id; index: number };

const isCardOf = (hiringId: Id) => (card: Card | null) => card?.hiringId === hiringId;

/** Returns the step with a hiring's card, if it is loaded. */
export const stepOf = (columns: Columns, hiringId: Id) => Object.keys(columns).find((stepId) => columns[stepId]!.some(isCardOf(hiringId)));

/** Removes cards without changing the `ordering` of the others. */
export function withoutCards(columns: Columns, isRemoved: (card: Card) => boolean): Columns {
  const remains = (card: Card | null) => !card || !isRemoved(card);
  const hasRemoved = (column: Column) => !column.every(remains);
  if (!Object.values(columns).some(hasRemoved)) return columns;
  return Object.fromEntries(
    Object.entries(columns).map(([stepId, column]) => [stepId, hasRemoved(column) ? column.filter(remains) : column]),
  );
}

/**
 * Inserts a card by its `ordering` and renumbers the others, as the service does. If the card belongs somewhere between cards that are not
 * loaded, its exact position is unknown, so the gap only gets longer.
 */
export function insertCard(columns: Columns, stepId: Id, card: Card): Columns {
  const isSameHiring = isCardOf(card.hiringId);
  const column = columns[stepId] ?? [];
  const oldCard = column.find(isSameHiring);
  if (oldCard?.ordering === card.ordering) return { ...columns, [stepId]: column.map((other) => (isSameHiring(other) ? card : other)) };

  const shift = oldCard ? shiftOf(oldCard.ordering, card.ordering) : shiftForInsert(card.ordering);
  const others = column
    .filter((other) => !isSameHiring(other))
    .map((other) => other && { ...other, ordering: shifted(other.ordering, shift) });
  // the nearest loaded cards above and below the position
  const indexAbove = others.findLastIndex((other) => other && other.ordering < card.ordering);
  const foundBelow = others.findIndex((other) => other && other.ordering > card.ordering);
  const indexBelow = foundBelow < 0 ? others.length : foundBelow;
  const orderingAbove = others[indexAbove]?.ordering ?? -1;
  const followsLoadedCard = indexAbove + 1 === indexBelow || orderingAbove + 1 === card.ordering;
  const precedesLoadedCard = others[indexBelow]?.ordering === card.ordering + 1;
  const isPositionKnown = followsLoadedCard || precedesLoadedCard;
  return {
    ...withoutCards(columns, isSameHiring),
    [stepId]: others.toSpliced(followsLoadedCard ? indexAbove + 1 : indexBelow, 0, isPositionKnown ? card : null),
  };
}

/** Returns the index at which a card dragged over a row can be dropped. It is always next to a loaded card, if the column has any. */
export function dropPosition(column: Column, hiringId: Id, row: number): number {
  const lastIndex = column.some(isCardOf(hiringId)) ? column.length - 1 : column.length;
  let index = Math.max(0, Math.min(row, lastIndex));
  while (index > 0 && !column[index] && !column[index - 1]) index -= 1;
  return index;
}

/** Moves a card within its column on the screen only: all cards keep the `ordering` from the service. */
export function reorderCard(columns: Columns, stepId: Id, hiringId: Id, ordering: number): Columns {
  const column = columns[stepId] ?? [];
  const card = column.find(isCardOf(hiringId));
  if (!card) return columns;
  const reordered = insertCard(columns, stepId, { ...card, ordering })[stepId]!;
  return { ...columns, [stepId]: reordered.map((other) => other && column.find(isCardOf(other.hiringId))!) };
}

const resize = (column: Column, length: number): Column => Array.from({ length }, (_, index) => column[index] ?? null);

/** The requested cards: a page of one step, or the first ones of all steps. */
type Page = { stepId?: Id; page: number; size: number };

/**
 * Merges a response with the length of each column and the cards of a page. Removes the returned cards from their old positions. Some servers
 * only count the cards of the requested column; the others then stay.
 */
export function mergePage(
  columns: Columns,
  returnedCards: ReturnedCard[],
  counts: Record<Id, number>,
  { stepId: requestedStepId, page, size }: Page,
): Columns {
  const returnedHiringIds = new Set(returnedCards.map(({ hiringId }) => hiringId));
  const wasNotReturned = (card: Card | null) => !card || !returnedHiringIds.has(card.hiringId);
  const allCounts = requestedStepId ? { [requestedStepId]: 0, ...counts } : counts;
  const counted = Object.fromEntries(
    Object.entries(allCounts).map(([stepId, count]) => {
      const current = columns[stepId] ?? [];
      if (requestedStepId && requestedStepId !== stepId) return [stepId, resize(current.filter(wasNotReturned), count)];
      const start = page * size;
      const cards = returnedCards.flatMap(({ stepId: cardStepId, index: _, ...card }) => (cardStepId === stepId ? [card] : []));
      // a page that is not full is the last one, even if the service counts more cards
      const remainingCount = cards.length < size ? 0 : Math.max(0, count - start - size);
      const below = current.slice(start).filter(wasNotReturned);
      return [
        stepId,
        [
          ...resize(current.slice(0, start).filter(wasNotReturned), start),
          ...cards,
          ...resize(below.slice(Math.max(0, below.length - remainingCount)), remainingCount),
        ],
      ];
    }),
  );
  return requestedStepId ? { ...columns, ...counted } : counted;
}

/** Marks the cards of some columns as possibly outdated. The cards stay on the board until they are reloaded. */
export const markOutdated = (columns: Columns, isAffected: (stepId: Id) => boolean): Columns =>
  Object.fromEntries(
    Object.entries(columns).map(([stepId, column]) => [
      stepId,
      isAffected(stepId) ? column.map((card) => card && { ...card, isOutdated: true }) : column,
    ]),
  );

/** Returns the first page with a missing or outdated card in the rows from `first` up to, but not including, `end`. */
export function pageToLoad(column: Column, first: number, end: number, size: number): number | undefined {
  const index = column.findIndex((card, row) => row >= first && row < end && (!card || card.isOutdated));
  return index < 0 ? undefined : Math.floor(index / size);
}
