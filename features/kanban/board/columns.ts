import type { Id } from "#common/api.ts";
import { shiftForInsert, shifted, shiftOf } from "#common/ordering.ts";

/** Where a hiring stands on the board. */
export type Card = {
  hiringId: Id;
  candidateId: Id;
  /** How the candidate stands on the step: the record of status, note and time. */
  standId: Id;
  ordering: number;
  /** Somebody has moved since it was loaded: it may stand elsewhere by now, with another number. */
  isOld?: boolean;
};
/** The cards of a step from above: as long as the service counts them, with gaps where none has been loaded yet. */
export type Column = (Card | null)[];
export type Columns = Record<Id, Column>;

/** A card as the service tells of it. */
export type FoundCard = Card & { stepId: Id; index: number };

const isOf = (hiringId: Id) => (card: Card | null) => card?.hiringId === hiringId;

/** The step on which a hiring's card stands, if it has been loaded. */
export const stepOf = (columns: Columns, hiringId: Id) => Object.keys(columns).find((stepId) => columns[stepId]!.some(isOf(hiringId)));

/** Without some cards. The others keep their numbers. */
export function without(columns: Columns, goes: (card: Card) => boolean): Columns {
  const stays = (card: Card | null) => !card || !goes(card);
  const isLess = (column: Column) => !column.every(stays);
  if (!Object.values(columns).some(isLess)) return columns;
  return Object.fromEntries(Object.entries(columns).map(([stepId, column]) => [stepId, isLess(column) ? column.filter(stays) : column]));
}

/**
 * Puts a card where its number says, and the others make room as they do in the service. Between cards that have not been
 * loaded it only makes the column longer.
 */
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
  // no other card has a number between two that follow each other
  const isRightBelow = above + 1 === below || (column[above]?.ordering ?? -1) + 1 === card.ordering;
  const isRightAbove = column[below]?.ordering === card.ordering + 1;
  const isKnown = isRightBelow || isRightAbove;
  return { ...without(columns, isThis), [stepId]: column.toSpliced(isRightBelow ? above + 1 : below, 0, isKnown ? card : null) };
}

/** Where a card can be dropped that is held over a row: at the end of the column or above, where a neighbour is known. */
export function dropPosition(column: Column, hiringId: Id, row: number): number {
  let place = Math.max(0, Math.min(row, column.length - (column.some(isOf(hiringId)) ? 1 : 0)));
  while (place > 0 && !column[place] && !column[place - 1]) place -= 1;
  return place;
}

/** Only shows a card at another place of its column: all keep the numbers by which the service knows them. */
export function reordered(columns: Columns, stepId: Id, hiringId: Id, ordering: number): Columns {
  const held = columns[stepId] ?? [];
  const card = held.find(isOf(hiringId));
  if (!card) return columns;
  const shown = placed(columns, stepId, { ...card, ordering })[stepId]!;
  return { ...columns, [stepId]: shown.map((one) => one && held.find(isOf(one.hiringId))!) };
}

const sized = (column: Column, length: number): Column => Array.from({ length }, (_, place) => column[place] ?? null);

/** Whose cards have been asked for: a page of one step's, or the first ones of all. */
type Page = { stepId?: Id; page: number; size: number };

/** Takes over what the service has told: how long each column is, and the cards of a page. Whoever is told of stands there, and nowhere else. */
export function filled(columns: Columns, found: FoundCard[], counts: Record<Id, number>, { stepId: only, page, size }: Page): Columns {
  const told = new Set(found.map(({ hiringId }) => hiringId));
  const isOther = (card: Card | null) => !card || !told.has(card.hiringId);
  return Object.fromEntries(
    Object.entries(counts).map(([stepId, count]) => {
      const held = columns[stepId] ?? [];
      if (only && only !== stepId) return [stepId, sized(held.filter(isOther), count)];
      const start = page * size;
      const cards = found.flatMap(({ stepId: on, index: _, ...card }) => (on === stepId ? [card] : []));
      // a page that is not full is the last one, whatever has been counted
      const left = cards.length < size ? 0 : Math.max(0, count - start - size);
      const below = held.slice(start).filter(isOther);
      return [
        stepId,
        [...sized(held.slice(0, start).filter(isOther), start), ...cards, ...sized(below.slice(Math.max(0, below.length - left)), left)],
      ];
    }),
  );
}

/** The cards of some columns may stand elsewhere by now. They stay until they are loaded anew. */
export const aged = (columns: Columns, isOld: (stepId: Id) => boolean): Columns =>
  Object.fromEntries(
    Object.entries(columns).map(([stepId, column]) => [
      stepId,
      isOld(stepId) ? column.map((card) => card && { ...card, isOld: true }) : column,
    ]),
  );

/** The first page of which somebody would see a gap or an old card. */
export function pageToLoad(column: Column, first: number, last: number, size: number): number | undefined {
  const gap = column.findIndex((card, place) => place >= first && place < last && (!card || card.isOld));
  return gap < 0 ? undefined : Math.floor(gap / size);
}
