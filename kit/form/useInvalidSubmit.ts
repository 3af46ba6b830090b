import { useCallback, useEffect, useEffectEvent, useRef, useState } from "react";
import { get, useFormContext, type FieldErrors } from "react-hook-form";

/** Calls back whenever submitting the form fails because of validation errors. */
export function useInvalidSubmit(callback: (errors: FieldErrors) => void) {
  // Cards can also be outside a form.
  const subscribe = useFormContext()?.subscribe;
  const lastSubmitCount = useRef(0);
  const handleErrors = useEffectEvent((errors: FieldErrors, submitCount: number) => {
    // Errors also change while the user types, without a submit.
    if (submitCount === lastSubmitCount.current) return;
    lastSubmitCount.current = submitCount;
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
  // Opens at once if a submit has failed before the element renders, as on slow devices.
  const [fold, setFold] = useState(() => ({
    isOpen: startsOpen || fieldNames.some((name) => form?.getFieldState(name).invalid),
    skipsAnimation: false,
  }));
  useInvalidSubmit((errors) => {
    // Opens without animation, because the form scrolls to the field immediately.
    if (fieldNames.some((name) => get(errors, name))) setFold({ isOpen: true, skipsAnimation: true });
  });
  const setOpen = useCallback((isOpen: boolean) => setFold({ isOpen, skipsAnimation: false }), []);
  return { ...fold, setOpen };
}
