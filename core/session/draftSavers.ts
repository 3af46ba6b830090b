const draftSavers = new Set<() => unknown>();
const listeners = new Set<(isSaved: boolean) => void>();

function addTo<Listener>(all: Set<Listener>, one: Listener) {
  all.add(one);
  return () => void all.delete(one);
}

/** Registers a function that saves unsaved input when the session or the access to the page ends. It returns whether it saved anything. */
export const registerDraftSaver = (save: () => unknown) => addTo(draftSavers, save);

export const saveDrafts = () => [...draftSavers].map((save) => save()).includes(true);

/** Calls back when a page closes while somebody edits it, with whether input was saved. */
export const onPageClosed = (listener: (isSaved: boolean) => void) => addTo(listeners, listener);

export function closePage() {
  const isSaved = saveDrafts();
  listeners.forEach((listener) => listener(isSaved));
}
