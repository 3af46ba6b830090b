const keepers = new Set<() => unknown>();
const listeners = new Set<(isKept: boolean) => void>();

function addTo<Listener>(all: Set<Listener>, one: Listener) {
  all.add(one);
  return () => void all.delete(one);
}

/** Registers a function that saves unsaved input when the session or the access to the page ends. It returns whether it saved anything. */
export const registerDraftSaver = (keep: () => unknown) => addTo(keepers, keep);

export const saveDrafts = () => [...keepers].map((keep) => keep()).includes(true);

/** Calls back when a page closes while somebody edits it, with whether input was saved. */
export const onPageClosed = (listener: (isKept: boolean) => void) => addTo(listeners, listener);

export function closePage() {
  const isKept = saveDrafts();
  listeners.forEach((listener) => listener(isKept));
}
