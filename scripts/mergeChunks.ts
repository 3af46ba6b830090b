/** Modules that load together. Visits are represented as bits. */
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

function countBits(bits: number) {
  let count = bits - ((bits >>> 1) & 0x55555555);
  count = (count & 0x33333333) + ((count >>> 2) & 0x33333333);
  return (((count + (count >>> 4)) & 0x0f0f0f0f) * 0x01010101) >>> 24;
}

/** Counts the visits that load one chunk and also need the other one or, with `needsOther` false, do not need it. */
function countVisits({ loadedBy }: Chunk, { neededBy }: Chunk, needsOther: boolean) {
  let count = 0;
  for (let index = 0; index < loadedBy.length; index++)
    count += countBits(loadedBy[index]! & (needsOther ? neededBy[index]! : ~neededBy[index]!));
  return count;
}

/** Adds the visits of another chunk after merging. */
function addVisits(chunk: Chunk, { neededBy, loadedBy }: Chunk) {
  for (let index = 0; index < loadedBy.length; index++) {
    const alreadyLoaded = (chunk.neededBy[index]! & ~chunk.loadedBy[index]!) | (neededBy[index]! & ~loadedBy[index]!);
    chunk.loadedBy[index] = (chunk.loadedBy[index]! | loadedBy[index]!) & ~alreadyLoaded;
    chunk.neededBy[index]! |= neededBy[index]!;
  }
}

/** Returns all direct and indirect dependencies, except for one path. */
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

/** Returns the cost of dependencies for the added visits. Chunks with an indirect dependency on each other cannot be merged. */
function dependencyCost(one: Chunk, other: Chunk) {
  const [oneDependencies, otherDependencies] = [dependenciesOf(one, other), dependenciesOf(other, one)];
  if (oneDependencies.has(other) || otherDependencies.has(one)) return Infinity;
  let cost = 0;
  for (const dependency of oneDependencies) cost += countVisits(other, dependency, false) * dependency.size;
  for (const dependency of otherDependencies) cost += countVisits(one, dependency, false) * dependency.size;
  return cost;
}

/** Merges chunks as long as that reduces the total cost. */
export function mergeChunks(chunks: Set<Chunk>): Set<Chunk> {
  const indexes = new Map([...chunks].map((chunk, index) => [chunk, index]));
  const count = chunks.size;
  const pairOf = (one: Chunk, other: Chunk) => {
    const [first, second] = [indexes.get(one)!, indexes.get(other)!];
    return first < second ? first * count + second : second * count + first;
  };
  /** Calculated only for promising pairs, because it is slow. */
  const dependencyCosts = new Map<number, number>();
  const bestMerges = new Map<Chunk, { other: Chunk; saving: number }>();

  function updateBestMerge(one: Chunk, other: Chunk) {
    if (one === other) return;
    const savedFileCost = Math.max(countVisits(one, other, true), countVisits(other, one, true)) * fileCost;
    const bestSaving = bestMerges.get(one)?.saving ?? 0;
    if (savedFileCost <= bestSaving) return;
    const extraBytes = countVisits(one, other, false) * other.size + countVisits(other, one, false) * one.size;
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
    if (cost > (dependencyCosts.get(pairOf(one, other)) ?? 0)) {
      dependencyCosts.set(pairOf(one, other), cost);
      findBestMerge(one);
      findBestMerge(other);
      continue;
    }
    one.ids.push(...other.ids);
    one.size += other.size;
    for (const dependency of other.dependencies) one.dependencies.add(dependency);
    chunks.delete(other);
    bestMerges.delete(other);
    for (const chunk of chunks) if (chunk.dependencies.delete(other)) chunk.dependencies.add(one);
    one.dependencies.delete(one);
    addVisits(one, other);
    for (const dependency of dependenciesOf(one)) addVisits(dependency, one);
    for (const chunk of chunks) {
      const partner = bestMerges.get(chunk)?.other;
      if (chunk === one || partner === one || partner === other) findBestMerge(chunk);
      else updateBestMerge(chunk, one);
    }
  }
  return chunks;
}
