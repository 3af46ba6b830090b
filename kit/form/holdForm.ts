/** Forms with pending uploads, and whether they were submitted meanwhile. */
const held = new WeakMap<HTMLFormElement, { waiting: number; isSaved: boolean; free: () => void }>();

function startHold(form: HTMLFormElement, onHold: () => void) {
  const hold = (event: Event) => {
    event.preventDefault();
    event.stopPropagation();
    now.isSaved = true;
    onHold();
  };
  const now = { waiting: 0, isSaved: false, free: () => form.removeEventListener("submit", hold, { capture: true }) };
  form.addEventListener("submit", hold, { capture: true });
  held.set(form, now);
  return now;
}

/** Delays submitting until all uploads are complete, because the record would lack their files. If one fails, the user decides. */
export function lockForm(form: HTMLFormElement | null, onHold: () => void): ((isComplete: boolean) => void) | undefined {
  if (!form) return undefined;
  const now = held.get(form) ?? startHold(form, onHold);
  now.waiting++;
  return (isComplete) => {
    if (!isComplete) now.isSaved = false;
    if (--now.waiting) return;
    now.free();
    held.delete(form);
    if (now.isSaved) form.requestSubmit();
  };
}
