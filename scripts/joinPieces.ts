/** Modules that come together, as bits for the visits to the client's pages. */
export type Chunk = {
  ids: string[];
  /** In bytes. */
  size: number;
  /** The visits that have it, also those that find it there already. */
  there: Uint32Array;
  /** Those that fetch it. */
  paying: Uint32Array;
  /** What has to run before it. */
  needs: Set<Chunk>;
};

/** What one more file costs a visit, in bytes. */
const fileCost = 4000;

function countBits(bits: number) {
  let left = bits - ((bits >>> 1) & 0x55555555);
  left = (left & 0x33333333) + ((left >>> 2) & 0x33333333);
  return (((left + (left >>> 4)) & 0x0f0f0f0f) * 0x01010101) >>> 24;
}
/** How many visits fetch one piece, and have the other one too or do not. */
function countVisits({ paying }: Chunk, { there }: Chunk, haveBoth: boolean) {
  let count = 0;
  for (let place = 0; place < paying.length; place++) count += countBits(paying[place]! & (haveBoth ? there[place]! : ~there[place]!));
  return count;
}

/** From now on whoever has the other piece has this one too. */
function comeWith(piece: Chunk, { there, paying }: Chunk) {
  for (let place = 0; place < paying.length; place++) {
    const free = (piece.there[place]! & ~piece.paying[place]!) | (there[place]! & ~paying[place]!);
    piece.paying[place] = (piece.paying[place]! | paying[place]!) & ~free;
    piece.there[place]! |= there[place]!;
  }
}

/** All that a piece needs, and what that needs; `except` leaves one way out. */
function allBehind(piece: Chunk, except?: Chunk) {
  const found = new Set<Chunk>();
  const next = [...piece.needs].filter((needed) => needed !== except);
  for (let needed = next.pop(); needed; needed = next.pop()) {
    if (found.has(needed)) continue;
    found.add(needed);
    next.push(...needed.needs);
  }
  return found;
}

/** What those pay who come to need what stands behind a piece. Two that need each other by way of a third cannot come together. */
function costBehind(one: Chunk, other: Chunk) {
  const [behindOne, behindOther] = [allBehind(one, other), allBehind(other, one)];
  if (behindOne.has(other) || behindOther.has(one)) return Infinity;
  let cost = 0;
  for (const piece of behindOne) cost += countVisits(other, piece, false) * piece.size;
  for (const piece of behindOther) cost += countVisits(one, piece, false) * piece.size;
  return cost;
}

/** Puts pieces together for as long as the visits win by it. */
export function mergeChunks(pieces: Set<Chunk>): Set<Chunk> {
  const places = new Map([...pieces].map((piece, place) => [piece, place]));
  const count = pieces.size;
  const pairOf = (one: Chunk, other: Chunk) => {
    const [first, second] = [places.get(one)!, places.get(other)!];
    return first < second ? first * count + second : second * count + first;
  };
  /** What it costs that two pieces have others behind them is worked out for those alone that seem to fit. */
  const costs = new Map<number, number>();
  const best = new Map<Chunk, { other: Chunk; win: number }>();

  function look(one: Chunk, other: Chunk) {
    if (one === other) return;
    const files = Math.max(countVisits(one, other, true), countVisits(other, one, true)) * fileCost;
    const known = best.get(one)?.win ?? 0;
    if (files <= known) return;
    const bytes = countVisits(one, other, false) * other.size + countVisits(other, one, false) * one.size;
    const win = files - bytes - (costs.get(pairOf(one, other)) ?? 0);
    if (win > known) best.set(one, { other, win });
  }
  function choose(one: Chunk) {
    best.delete(one);
    for (const other of pieces) look(one, other);
  }

  for (const piece of pieces) choose(piece);
  while (best.size) {
    const [one, { other }] = [...best].reduce((first, second) => (second[1].win > first[1].win ? second : first));
    const cost = costBehind(one, other);
    if (cost > (costs.get(pairOf(one, other)) ?? 0)) {
      costs.set(pairOf(one, other), cost);
      choose(one);
      choose(other);
      continue;
    }
    one.ids.push(...other.ids);
    one.size += other.size;
    for (const piece of other.needs) one.needs.add(piece);
    pieces.delete(other);
    best.delete(other);
    for (const piece of pieces) if (piece.needs.delete(other)) piece.needs.add(one);
    one.needs.delete(one);
    comeWith(one, other);
    for (const piece of allBehind(one)) comeWith(piece, one);
    for (const piece of pieces) {
      const chosen = best.get(piece)?.other;
      if (piece === one || chosen === one || chosen === other) choose(piece);
      else look(piece, one);
    }
  }
  return pieces;
}
