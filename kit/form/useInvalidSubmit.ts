import { useCallback, useEffect, useEffectEvent, useRef, useState } from "react";
import { get, useFormContext, type FieldErrors } from "react-hook-form";

/** Calls back whenever submitting the form fails because of validation errors. */
export function useInvalidSubmit(callback: (errors: FieldErrors) => void) {
  // Also used by cards and lists outside forms.
  const subscribe = useFormContext()?.subscribe;
  const submits = useRef(0);
  const handleErrors = useEffectEvent((errors: FieldErrors, count: number) => {
    if (count === submits.current) return;
    submits.current = count;
    if (Object.keys(errors).length) callback(errors);
  });
  useEffect(
    () => subscribe?.({ formState: { errors: true }, callback: ({ errors = {}, submitCount = 0 }) => handleErrors(errors, submitCount) }),
    [subscribe],
  );
}

/** State of a collapsible element, which opens if one of its fields has an error when submitting. */
export function useFold(startsOpen: boolean, fieldNames: readonly string[] = []) {
  const form = useFormContext();
  // On slow devices, submitting can fail before this renders.
  const [fold, setFold] = useState(() => ({
    isOpen: startsOpen || fieldNames.some((name) => form?.getFieldState(name).invalid),
    skipsAnimation: false,
  }));
  useInvalidSubmit((errors) => {
    // Opens synchronously, because the page then scrolls to the field.
    if (fieldNames.some((name) => get(errors, name))) setFold({ isOpen: true, skipsAnimation: true });
  });
  const setOpen = useCallback((isOpen: boolean) => setFold({ isOpen, skipsAnimation: false }), []);
  return { ...fold, setOpen };
}
