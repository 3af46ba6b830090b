import { useLayoutEffect, type RefObject } from "react";
import { useFormState } from "react-hook-form";

/** By these a field takes a change or opens what it is chosen from, and the form is sent once more. */
const changing = ["beforeinput", "keydown", "pointerdown", "mousedown", "click", "paste", "drop", "submit"];
/** What the browser itself would do at once. */
const immediate = ["beforeinput", "click", "paste", "drop", "submit"];
/** The ways out of a form, and on through it. */
const waysOut = "a, .FormStrip";
const free = ["Tab", "Escape"];

function refuse(event: Event) {
  if ((event.target as Element).closest(waysOut) || free.includes((event as KeyboardEvent).key)) return;
  event.stopPropagation();
  if (immediate.includes(event.type)) event.preventDefault();
}

/** Lets nothing in a form be changed until the returned function is called. */
function keepAsSent(form: HTMLFormElement): () => void {
  const fields = [...form.querySelectorAll<HTMLInputElement | HTMLTextAreaElement>("input, textarea")].filter(({ readOnly }) => !readOnly);
  const lock = (isLocked: boolean) => {
    for (const field of fields) field.readOnly = isLocked;
    form.ariaBusy = isLocked ? "true" : null;
  };
  lock(true);
  for (const name of changing) form.addEventListener(name, refuse, { capture: true });
  return () => {
    for (const name of changing) form.removeEventListener(name, refuse, { capture: true });
    lock(false);
  };
}

/**
 * What is typed while a form is being sent would be lost when it goes. So it takes nothing in until there is an answer,
 * and draws nothing anew for that: focus and caret stay where they are.
 */
export function DisabledWhileSubmitting({ form }: { form: RefObject<HTMLFormElement | null> }) {
  const { isSubmitting } = useFormState();
  useLayoutEffect(() => (isSubmitting && form.current ? keepAsSent(form.current) : undefined), [isSubmitting, form]);
  return null;
}
