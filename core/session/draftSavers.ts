const draftSavers = new Set<() => unknown>();
const pageClosedListeners = new Set<(isSaved: boolean) => void>();

function addTo<Listener>(all: Set<Listener>, one: Listener) {
  all.add(one);
  return () => void all.delete(one);
}

/** Registers a function that saves input when the session or the access to the page ends. `save` returns true if it saved a draft. */
export const registerDraftSaver = (save: () => unknown) => addTo(draftSavers, save);

export const saveDrafts = () => [...draftSavers].map((save) => save()).includes(true);

/** Calls back after `closePage`, with whether the page had unsaved input that was saved. */
export const onPageClosed = (listener: (isSaved: boolean) => void) => addTo(pageClosedListeners, listener);

/** Saves the input of a page that closes because the user has lost its permission. */
export function closePage() {
  const isSaved = saveDrafts();
  pageClosedListeners.forEach((listener) => listener(isSaved));
}
