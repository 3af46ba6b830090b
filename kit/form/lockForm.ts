/** Forms with pending uploads, and whether they were submitted meanwhile. */
const locks = new WeakMap<HTMLFormElement, { pendingUploads: number; isSubmitted: boolean; unlock: () => void }>();

function createLock(form: HTMLFormElement, onBlocked: () => void) {
  const blockSubmit = (event: Event) => {
    event.preventDefault();
    event.stopPropagation();
    lock.isSubmitted = true;
    onBlocked();
  };
  const lock = { pendingUploads: 0, isSubmitted: false, unlock: () => form.removeEventListener("submit", blockSubmit, { capture: true }) };
  form.addEventListener("submit", blockSubmit, { capture: true });
  locks.set(form, lock);
  return lock;
}

/**
 * Delays submitting until all uploads are complete, because the record would lack their files. If an upload fails, the user submits again.
 * Returns a function to call at the end of the upload.
 */
export function lockForm(form: HTMLFormElement | null, onBlocked: () => void): ((isComplete: boolean) => void) | undefined {
  if (!form) return undefined;
  const lock = locks.get(form) ?? createLock(form, onBlocked);
  lock.pendingUploads++;
  return (isComplete) => {
    if (!isComplete) lock.isSubmitted = false;
    lock.pendingUploads--;
    if (lock.pendingUploads) return;
    lock.unlock();
    locks.delete(form);
    if (lock.isSubmitted) form.requestSubmit();
  };
}
