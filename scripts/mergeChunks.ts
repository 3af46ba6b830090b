/** Modules that load together. Each bit of `neededBy` and `loadedBy` stands for a visit. */
export type Chunk = {
  ids: string[];
  /** Size in bytes. */
  size: number;
  /** Visits that need it, including those that have already loaded it. */
  neededBy: Uint32Array;
  /** Visits that load it. */
  loadedBy: Uint32Array;
  /** Chunks that have to load first. */
  dependencies: Set<Chunk>;
};

/** Cost of an additional file, in bytes. */
const fileCost = 4000;

/** Returns the number of bits that are 1. */
function countBits(bits: number) {
  let count = bits - ((bits >>> 1) & 0x55555555);
  count = (count & 0x33333333) + ((count >>> 2) & 0x33333333);
  return (((count + (count >>> 4)) & 0x0f0f0f0f) * 0x01010101) >>> 24;
}

/** Counts the visits that load one chunk and also need the other. */
function countSharedVisits({ loadedBy }: Chunk, { neededBy }: Chunk) {
  let count = 0;
  for (let index = 0; index < loadedBy.length; index++) count += countBits(loadedBy[index]! & neededBy[index]!);
  return count;
}

/** Counts the visits that load one chunk, but do not need the other. */
function countExtraVisits({ loadedBy }: Chunk, { neededBy }: Chunk) {
  let count = 0;
  for (let index = 0; index < loadedBy.length; index++) count += countBits(loadedBy[index]! & ~neededBy[index]!);
  return count;
}

/** Adds the visits of another chunk, which now always loads together with this one. */
function addVisits(chunk: Chunk, { neededBy, loadedBy }: Chunk) {
  for (let index = 0; index < loadedBy.length; index++) {
    // Visits that need a chunk without loading it have loaded it before.
    const alreadyLoaded = (chunk.neededBy[index]! & ~chunk.loadedBy[index]!) | (neededBy[index]! & ~loadedBy[index]!);
    chunk.loadedBy[index] = (chunk.loadedBy[index]! | loadedBy[index]!) & ~alreadyLoaded;
    chunk.neededBy[index]! |= neededBy[index]!;
  }
}

/** Returns all direct and indirect dependencies, but does not follow the direct one on `except`. */
function dependenciesOf(chunk: Chunk, except?: Chunk) {
  const found = new Set<Chunk>();
  const next = [...chunk.dependencies].filter((dependency) => dependency !== except);
  for (let dependency = next.pop(); dependency; dependency = next.pop()) {
    if (found.has(dependency)) continue;
    found.add(dependency);
    next.push(...dependency.dependencies);
  }
  return found;
}

/**
 * Returns the bytes of dependencies that visits load only because the two chunks are merged. Chunks with an indirect dependency on each
 * other cannot be merged.
 */
function dependencyCost(one: Chunk, other: Chunk) {
  const [oneDependencies, otherDependencies] = [dependenciesOf(one, other), dependenciesOf(other, one)];
  if (oneDependencies.has(other) || otherDependencies.has(one)) return Infinity;
  let cost = 0;
  for (const dependency of oneDependencies) cost += countExtraVisits(other, dependency) * dependency.size;
  for (const dependency of otherDependencies) cost += countExtraVisits(one, dependency) * dependency.size;
  return cost;
}

/** Moves the modules of one chunk into another. */
function moveModules(from: Chunk, to: Chunk, chunks: Set<Chunk>) {
  to.ids.push(...from.ids);
  to.size += from.size;
  for (const dependency of from.dependencies) to.dependencies.add(dependency);
  chunks.delete(from);
  for (const chunk of chunks) if (chunk.dependencies.delete(from)) chunk.dependencies.add(to);
  to.dependencies.delete(to);
  addVisits(to, from);
  for (const dependency of dependenciesOf(to)) addVisits(dependency, to);
}

/** Merges chunks as long as that reduces the total cost. */
export function mergeChunks(chunks: Set<Chunk>): Set<Chunk> {
  const indexes = new Map([...chunks].map((chunk, index) => [chunk, index]));
  const count = chunks.size;
  /** Returns a number for the pair, whatever the order. */
  const pairOf = (one: Chunk, other: Chunk) => {
    const [first, second] = [indexes.get(one)!, indexes.get(other)!];
    return first < second ? first * count + second : second * count + first;
  };
  /** Costs by pair. They are slow to calculate, so a pair counts as 0 until it is the best one to merge. */
  const dependencyCosts = new Map<number, number>();
  /** The partner with which a chunk saves most bytes, if there is one. */
  const bestMerges = new Map<Chunk, { other: Chunk; saving: number }>();

  function updateBestMerge(one: Chunk, other: Chunk) {
    if (one === other) return;
    const savedFileCost = Math.max(countSharedVisits(one, other), countSharedVisits(other, one)) * fileCost;
    const bestSaving = bestMerges.get(one)?.saving ?? 0;
    if (savedFileCost <= bestSaving) return;
    const extraBytes = countExtraVisits(one, other) * other.size + countExtraVisits(other, one) * one.size;
    const saving = savedFileCost - extraBytes - (dependencyCosts.get(pairOf(one, other)) ?? 0);
    if (saving > bestSaving) bestMerges.set(one, { other, saving });
  }
  function findBestMerge(one: Chunk) {
    bestMerges.delete(one);
    for (const other of chunks) updateBestMerge(one, other);
  }

  for (const chunk of chunks) findBestMerge(chunk);
  while (bestMerges.size) {
    const [one, { other }] = [...bestMerges].reduce((first, second) => (second[1].saving > first[1].saving ? second : first));
    const cost = dependencyCost(one, other);
    // The merge saves less than assumed, so another one may be better.
    if (cost > (dependencyCosts.get(pairOf(one, other)) ?? 0)) {
      dependencyCosts.set(pairOf(one, other), cost);
      findBestMerge(one);
      findBestMerge(other);
      continue;
    }
    moveModules(other, one, chunks);
    bestMerges.delete(other);
    for (const chunk of chunks) {
      const partner = bestMerges.get(chunk)?.other;
      if (chunk === one || partner === one || partner === other) findBestMerge(chunk);
      else updateBestMerge(chunk, one);
    }
  }
  return chunks;
}
