import { useCallback, useEffect, useEffectEvent, useRef, useState } from "react";
import { get, useFormContext, type FieldErrors } from "react-hook-form";

/** Calls back each time that the form around it was not sent, since something in it is wrong. */
export function useInvalidSubmit(callback: (errors: FieldErrors) => void) {
  // cards and lists also stand where no form is
  const subscribe = useFormContext()?.subscribe;
  const submits = useRef(0);
  const look = useEffectEvent((errors: FieldErrors, count: number) => {
    if (count === submits.current) return;
    submits.current = count;
    if (Object.keys(errors).length) callback(errors);
  });
  useEffect(
    () => subscribe?.({ formState: { errors: true }, callback: ({ errors = {}, submitCount = 0 }) => look(errors, submitCount) }),
    [subscribe],
  );
}

/** Whether something folded is open. What it holds of a form opens it, each time that a save fails over that. */
export function useFold(start: boolean, holds: readonly string[] = []) {
  const form = useFormContext();
  // on a slow machine a save may fail before this is drawn
  const [fold, setFold] = useState(() => ({ isOpen: start || holds.some((name) => form?.getFieldState(name).invalid), isSudden: false }));
  useInvalidSubmit((errors) => {
    // at once, or the page would scroll to where the field is not yet
    if (holds.some((name) => get(errors, name))) setFold({ isOpen: true, isSudden: true });
  });
  const setOpen = useCallback((isOpen: boolean) => setFold({ isOpen, isSudden: false }), []);
  return { ...fold, setOpen };
}
