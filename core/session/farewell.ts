const keepers = new Set<() => void>();

/** Lets an open page keep what was not saved when the session or the right to the page ends, as long as it still can. */
export function keepAtFarewell(keep: () => void) {
  keepers.add(keep);
  return () => void keepers.delete(keep);
}

export const keepUnsaved = () => keepers.forEach((keep) => keep());
