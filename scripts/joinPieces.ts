/** Modules that load together. Visits are represented as bits. */
export type Chunk = {
  ids: string[];
  /** Size in bytes. */
  size: number;
  /** Visits that need it, including those that have already loaded it. */
  there: Uint32Array;
  /** Visits that load it. */
  paying: Uint32Array;
  /** Chunks that have to load first. */
  needs: Set<Chunk>;
};

/** Cost of an additional file, in bytes. */
const fileCost = 4000;

function countBits(bits: number) {
  let left = bits - ((bits >>> 1) & 0x55555555);
  left = (left & 0x33333333) + ((left >>> 2) & 0x33333333);
  return (((left + (left >>> 4)) & 0x0f0f0f0f) * 0x01010101) >>> 24;
}
/** Returns the number of visits that load one chunk and need the other one too, or do not. */
function countVisits({ paying }: Chunk, { there }: Chunk, haveBoth: boolean) {
  let count = 0;
  for (let place = 0; place < paying.length; place++) count += countBits(paying[place]! & (haveBoth ? there[place]! : ~there[place]!));
  return count;
}

/** Adds the visits of another chunk after merging. */
function comeWith(piece: Chunk, { there, paying }: Chunk) {
  for (let place = 0; place < paying.length; place++) {
    const free = (piece.there[place]! & ~piece.paying[place]!) | (there[place]! & ~paying[place]!);
    piece.paying[place] = (piece.paying[place]! | paying[place]!) & ~free;
    piece.there[place]! |= there[place]!;
  }
}

/** Returns all direct and indirect dependencies, except for one path. */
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

/** Returns the cost of dependencies for the added visits. Chunks with an indirect dependency on each other cannot be merged. */
function costBehind(one: Chunk, other: Chunk) {
  const [behindOne, behindOther] = [allBehind(one, other), allBehind(other, one)];
  if (behindOne.has(other) || behindOther.has(one)) return Infinity;
  let cost = 0;
  for (const piece of behindOne) cost += countVisits(other, piece, false) * piece.size;
  for (const piece of behindOther) cost += countVisits(one, piece, false) * piece.size;
  return cost;
}

/** Merges chunks as long as that reduces the total cost. */
export function mergeChunks(pieces: Set<Chunk>): Set<Chunk> {
  const places = new Map([...pieces].map((piece, place) => [piece, place]));
  const count = pieces.size;
  const pairOf = (one: Chunk, other: Chunk) => {
    const [first, second] = [places.get(one)!, places.get(other)!];
    return first < second ? first * count + second : second * count + first;
  };
  /** Calculated only for promising pairs, because it is slow. */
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
