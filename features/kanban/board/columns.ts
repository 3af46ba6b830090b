import type { Id } from "#common/api.ts";
import { shiftForInsert, shifted, shiftOf } from "#common/ordering.ts";

/** The position of a hiring on the board. */
export type Card = {
  hiringId: Id;
  candidateId: Id;
  /** Id of the candidate's step, with its status, note and date. */
  standId: Id;
  ordering: number;
  /** Whether others have moved since it was loaded, so that its position may be outdated. */
  isOld?: boolean;
};
/** The cards of a step from the top. Its length is the number of all cards; null stands for those not loaded. */
export type Column = (Card | null)[];
export type Columns = Record<Id, Column>;

/** A card as the service returns it. */
export type FoundCard = Card & { stepId: Id; index: number };

const isOf = (hiringId: Id) => (card: Card | null) => card?.hiringId === hiringId;

/** Returns the step with a hiring's card, if it is loaded. */
export const stepOf = (columns: Columns, hiringId: Id) => Object.keys(columns).find((stepId) => columns[stepId]!.some(isOf(hiringId)));

/** Removes cards. The others keep their numbers. */
export function without(columns: Columns, goes: (card: Card) => boolean): Columns {
  const stays = (card: Card | null) => !card || !goes(card);
  const isLess = (column: Column) => !column.every(stays);
  if (!Object.values(columns).some(isLess)) return columns;
  return Object.fromEntries(Object.entries(columns).map(([stepId, column]) => [stepId, isLess(column) ? column.filter(stays) : column]));
}

/** Inserts a card by its number, as the service does. Between cards that are not loaded it only makes the column longer. */
export function placed(columns: Columns, stepId: Id, card: Card): Columns {
  const isThis = isOf(card.hiringId);
  const held = columns[stepId] ?? [];
  const before = held.find(isThis);
  if (before?.ordering === card.ordering) return { ...columns, [stepId]: held.map((other) => (isThis(other) ? card : other)) };

  const shift = before ? shiftOf(before.ordering, card.ordering) : shiftForInsert(card.ordering);
  const column = held.filter((other) => !isThis(other)).map((other) => other && { ...other, ordering: shifted(other.ordering, shift) });
  const above = column.findLastIndex((other) => other && other.ordering < card.ordering);
  const found = column.findIndex((other) => other && other.ordering > card.ordering);
  const below = found < 0 ? column.length : found;
  // no other card can have a number between two consecutive ones
  const isRightBelow = above + 1 === below || (column[above]?.ordering ?? -1) + 1 === card.ordering;
  const isRightAbove = column[below]?.ordering === card.ordering + 1;
  const isKnown = isRightBelow || isRightAbove;
  return { ...without(columns, isThis), [stepId]: column.toSpliced(isRightBelow ? above + 1 : below, 0, isKnown ? card : null) };
}

/** Returns where a card can be dropped that is held over a row: at the end of the column, or above it next to a loaded card. */
export function dropPosition(column: Column, hiringId: Id, row: number): number {
  let place = Math.max(0, Math.min(row, column.length - (column.some(isOf(hiringId)) ? 1 : 0)));
  while (place > 0 && !column[place] && !column[place - 1]) place -= 1;
  return place;
}

/** Moves a card within its column on the screen only: all keep their numbers from the service. */
export function reordered(columns: Columns, stepId: Id, hiringId: Id, ordering: number): Columns {
  const held = columns[stepId] ?? [];
  const card = held.find(isOf(hiringId));
  if (!card) return columns;
  const shown = placed(columns, stepId, { ...card, ordering })[stepId]!;
  return { ...columns, [stepId]: shown.map((one) => one && held.find(isOf(one.hiringId))!) };
}

const sized = (column: Column, length: number): Column => Array.from({ length }, (_, place) => column[place] ?? null);

/** The requested cards: a page of one step, or the first ones of all steps. */
type Page = { stepId?: Id; page: number; size: number };

/** Merges a response: the length of each column and the cards of a page. The returned cards are removed from everywhere else. */
export function filled(columns: Columns, found: FoundCard[], counts: Record<Id, number>, { stepId: only, page, size }: Page): Columns {
  const told = new Set(found.map(({ hiringId }) => hiringId));
  const isOther = (card: Card | null) => !card || !told.has(card.hiringId);
  return Object.fromEntries(
    Object.entries(counts).map(([stepId, count]) => {
      const held = columns[stepId] ?? [];
      if (only && only !== stepId) return [stepId, sized(held.filter(isOther), count)];
      const start = page * size;
      const cards = found.flatMap(({ stepId: on, index: _, ...card }) => (on === stepId ? [card] : []));
      // a page that is not full is the last one, whatever the count says
      const left = cards.length < size ? 0 : Math.max(0, count - start - size);
      const below = held.slice(start).filter(isOther);
      return [
        stepId,
        [...sized(held.slice(0, start).filter(isOther), start), ...cards, ...sized(below.slice(Math.max(0, below.length - left)), left)],
      ];
    }),
  );
}

/** Marks the cards of some columns as possibly outdated. They stay until they are reloaded. */
export const aged = (columns: Columns, isOld: (stepId: Id) => boolean): Columns =>
  Object.fromEntries(
    Object.entries(columns).map(([stepId, column]) => [
      stepId,
      isOld(stepId) ? column.map((card) => card && { ...card, isOld: true }) : column,
    ]),
  );

/** Returns the first page with a visible gap or an outdated card. */
export function pageToLoad(column: Column, first: number, last: number, size: number): number | undefined {
  const gap = column.findIndex((card, place) => place >= first && place < last && (!card || card.isOld));
  return gap < 0 ? undefined : Math.floor(gap / size);
}
