import type { Id } from "#common/api.ts";
import { shiftForInsert, shifted, shiftOf } from "#common/ordering.ts";

/** The position of a hiring on the board. */
export type Card = {
  hiringId: Id;
  candidateId: Id;
  /** Id of the candidate's step, with its status, note and date. */
  candidateStepId: Id;
  ordering: number;
  /** Whether others have moved since it was loaded, so that its position may be outdated. */
  isOutdated?: boolean;
};
/** The cards of a step from the top. Its length is the number of all cards; null stands for those not loaded. */
export type Column = (Card | null)[];
export type Columns = Record<Id, Column>;

/** A card as the service returns it. */
export type FoundCard = Card & { stepId: Id; index: number };

const isCardOf = (hiringId: Id) => (card: Card | null) => card?.hiringId === hiringId;

/** Returns the step with a hiring's card, if it is loaded. */
export const stepOf = (columns: Columns, hiringId: Id) => Object.keys(columns).find((stepId) => columns[stepId]!.some(isCardOf(hiringId)));

/** Removes cards. The others keep their numbers. */
export function withoutCards(columns: Columns, isRemoved: (card: Card) => boolean): Columns {
  const remains = (card: Card | null) => !card || !isRemoved(card);
  const hasRemoved = (column: Column) => !column.every(remains);
  if (!Object.values(columns).some(hasRemoved)) return columns;
  return Object.fromEntries(
    Object.entries(columns).map(([stepId, column]) => [stepId, hasRemoved(column) ? column.filter(remains) : column]),
  );
}

/** Inserts a card by its number, as the service does. Between cards that are not loaded it only makes the column longer. */
export function insertCard(columns: Columns, stepId: Id, card: Card): Columns {
  const isSameHiring = isCardOf(card.hiringId);
  const current = columns[stepId] ?? [];
  const oldCard = current.find(isSameHiring);
  if (oldCard?.ordering === card.ordering) return { ...columns, [stepId]: current.map((other) => (isSameHiring(other) ? card : other)) };

  const shift = oldCard ? shiftOf(oldCard.ordering, card.ordering) : shiftForInsert(card.ordering);
  const column = current
    .filter((other) => !isSameHiring(other))
    .map((other) => other && { ...other, ordering: shifted(other.ordering, shift) });
  const above = column.findLastIndex((other) => other && other.ordering < card.ordering);
  const found = column.findIndex((other) => other && other.ordering > card.ordering);
  const below = found < 0 ? column.length : found;
  // no other card can have a number between two consecutive ones
  const isRightBelow = above + 1 === below || (column[above]?.ordering ?? -1) + 1 === card.ordering;
  const isRightAbove = column[below]?.ordering === card.ordering + 1;
  const isPositionKnown = isRightBelow || isRightAbove;
  return {
    ...withoutCards(columns, isSameHiring),
    [stepId]: column.toSpliced(isRightBelow ? above + 1 : below, 0, isPositionKnown ? card : null),
  };
}

/** Returns the index at which a card dragged over a row can be dropped: next to a loaded card, or at the end of the column. */
export function dropPosition(column: Column, hiringId: Id, row: number): number {
  let index = Math.max(0, Math.min(row, column.length - (column.some(isCardOf(hiringId)) ? 1 : 0)));
  while (index > 0 && !column[index] && !column[index - 1]) index -= 1;
  return index;
}

/** Moves a card within its column on the screen only: all keep their numbers from the service. */
export function reorderCard(columns: Columns, stepId: Id, hiringId: Id, ordering: number): Columns {
  const current = columns[stepId] ?? [];
  const card = current.find(isCardOf(hiringId));
  if (!card) return columns;
  const shown = insertCard(columns, stepId, { ...card, ordering })[stepId]!;
  return { ...columns, [stepId]: shown.map((one) => one && current.find(isCardOf(one.hiringId))!) };
}

const resize = (column: Column, length: number): Column => Array.from({ length }, (_, index) => column[index] ?? null);

/** The requested cards: a page of one step, or the first ones of all steps. */
type Page = { stepId?: Id; page: number; size: number };

/** Merges a response: the length of each column and the cards of a page. The returned cards are removed from everywhere else. */
export function mergePage(
  columns: Columns,
  found: FoundCard[],
  counts: Record<Id, number>,
  { stepId: requestedStepId, page, size }: Page,
): Columns {
  const returnedIds = new Set(found.map(({ hiringId }) => hiringId));
  const isOther = (card: Card | null) => !card || !returnedIds.has(card.hiringId);
  return Object.fromEntries(
    Object.entries(counts).map(([stepId, count]) => {
      const current = columns[stepId] ?? [];
      if (requestedStepId && requestedStepId !== stepId) return [stepId, resize(current.filter(isOther), count)];
      const start = page * size;
      const cards = found.flatMap(({ stepId: cardStepId, index: _, ...card }) => (cardStepId === stepId ? [card] : []));
      // a page that is not full is the last one, whatever the count says
      const remainingCount = cards.length < size ? 0 : Math.max(0, count - start - size);
      const below = current.slice(start).filter(isOther);
      return [
        stepId,
        [
          ...resize(current.slice(0, start).filter(isOther), start),
          ...cards,
          ...resize(below.slice(Math.max(0, below.length - remainingCount)), remainingCount),
        ],
      ];
    }),
  );
}

/** Marks the cards of some columns as possibly outdated. They stay until they are reloaded. */
export const markOutdated = (columns: Columns, isAffected: (stepId: Id) => boolean): Columns =>
  Object.fromEntries(
    Object.entries(columns).map(([stepId, column]) => [
      stepId,
      isAffected(stepId) ? column.map((card) => card && { ...card, isOutdated: true }) : column,
    ]),
  );

/** Returns the first page with a visible gap or an outdated card. */
export function pageToLoad(column: Column, first: number, last: number, size: number): number | undefined {
  const gap = column.findIndex((card, index) => index >= first && index < last && (!card || card.isOutdated));
  return gap < 0 ? undefined : Math.floor(gap / size);
}
