const keepers = new Set<() => unknown>();
const listeners = new Set<(isKept: boolean) => void>();

function addTo<Listener>(all: Set<Listener>, one: Listener) {
  all.add(one);
  return () => void all.delete(one);
}

/** Lets an open page keep what was not saved when the session or the right to the page ends, as long as it still can. True says that it did. */
export const registerDraftSaver = (keep: () => unknown) => addTo(keepers, keep);

export const saveDrafts = () => [...keepers].map((keep) => keep()).includes(true);

/** Tells of a page that closes under whoever works on it, and whether something unsaved was kept. */
export const onPageClosed = (listener: (isKept: boolean) => void) => addTo(listeners, listener);

export function closePage() {
  const isKept = saveDrafts();
  listeners.forEach((listener) => listener(isKept));
}
