import { useLayoutEffect, type RefObject } from "react";
import { useFormState } from "react-hook-form";

/** Events that change a field, open a picker or submit the form. */
const blockedEvents = ["beforeinput", "keydown", "pointerdown", "mousedown", "click", "paste", "drop", "submit"];
/** Blocked events whose default action is prevented as well, such as following a link or submitting. */
const preventedEvents = ["beforeinput", "click", "paste", "drop", "submit"];
/** Elements that stay usable: links and the form's buttons. */
const allowedElements = "a, .FormStrip";
const allowedKeys = ["Tab", "Escape"];

function blockEvent(event: Event) {
  if ((event.target as Element).closest(allowedElements) || allowedKeys.includes((event as KeyboardEvent).key)) return;
  event.stopPropagation();
  if (preventedEvents.includes(event.type)) event.preventDefault();
}

/** Locks a form until the returned function is called. */
function lockFields(form: HTMLFormElement): () => void {
  const fields = [...form.querySelectorAll<HTMLInputElement | HTMLTextAreaElement>("input, textarea")].filter(({ readOnly }) => !readOnly);
  const lock = (isLocked: boolean) => {
    for (const field of fields) field.readOnly = isLocked;
    form.ariaBusy = isLocked ? "true" : null;
  };
  lock(true);
  for (const name of blockedEvents) form.addEventListener(name, blockEvent, { capture: true });
  return () => {
    for (const name of blockedEvents) form.removeEventListener(name, blockEvent, { capture: true });
    lock(false);
  };
}

/**
 * Locks the form while it is being submitted, because later input would be lost. Works without re-rendering, which preserves focus and
 * cursor.
 */
export function DisabledWhileSubmitting({ form }: { form: RefObject<HTMLFormElement | null> }) {
  const { isSubmitting } = useFormState();
  useLayoutEffect(() => (isSubmitting && form.current ? lockFields(form.current) : undefined), [isSubmitting, form]);
  return null;
}
