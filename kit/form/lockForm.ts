/** Forms with pending uploads or requests, and whether they were submitted meanwhile. */
const locks = new WeakMap<HTMLFormElement, { pendingCount: number; isSubmitted: boolean; unlock: () => void }>();

function createLock(form: HTMLFormElement, onBlocked: () => void) {
  const blockSubmit = (event: Event) => {
    event.preventDefault();
    event.stopPropagation();
    lock.isSubmitted = true;
    onBlocked();
  };
  const lock = { pendingCount: 0, isSubmitted: false, unlock: () => form.removeEventListener("submit", blockSubmit, { capture: true }) };
  form.addEventListener("submit", blockSubmit, { capture: true });
  locks.set(form, lock);
  return lock;
}

/**
 * Delays submitting until all uploads are complete, because the record would lack their files, and until requests have filled in values. If
 * one fails, the user submits again. Returns a function to call at the end of the upload or request.
 */
export function lockForm(form: HTMLFormElement | null, onBlocked: () => void): ((isComplete: boolean) => void) | undefined {
  if (!form) return undefined;
  const lock = locks.get(form) ?? createLock(form, onBlocked);
  lock.pendingCount++;
  return (isComplete) => {
    if (!isComplete) lock.isSubmitted = false;
    lock.pendingCount--;
    if (lock.pendingCount) return;
    lock.unlock();
    locks.delete(form);
    if (lock.isSubmitted) form.requestSubmit();
  };
}
