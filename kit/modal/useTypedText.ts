import { useEffect, useState } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
import { useMountEffect } from "#core/hooks/useChangeEffect.ts";
import { isSame } from "#core/lib/same.ts";
import { initialValues } from "../form/changeMarks.ts";
import { useCurrentModal } from "./CurrentModal.tsx";

/** State of the text in a dialog. The browser asks for confirmation too before its window closes. */
export function useTypedGuard() {
  const [held] = useState(() => {
    let look: (() => boolean) | undefined;
    return { holdsTyped: () => !!look?.(), guard: (next?: () => boolean) => void (look = next) };
  });
  useMountEffect(() => {
    const askBeforeUnload = (event: BeforeUnloadEvent) => held.holdsTyped() && event.preventDefault();
    addEventListener("beforeunload", askBeforeUnload);
    return () => removeEventListener("beforeunload", askBeforeUnload);
  });
  return held;
}

/** Search fields contain nothing that could be lost. */
const writing = "textarea, input:not([type=search], [role=combobox], [type=checkbox], [type=radio], [type=file])";

/** Asks for confirmation before a dialog with typed text closes. Selected values are quickly selected again, so they do not count. */
export function useTypedText<V extends FieldValues>({ control, getValues }: UseFormReturn<V, unknown, any>) {
  const { body, guard } = useCurrentModal();
  useEffect(() => {
    const place = body.current;
    let isTyped = false;
    const hear = ({ target }: Event) => void (isTyped ||= target instanceof Element && target.matches(writing));
    place?.addEventListener("input", hear);
    // after submitting, some dialogs show the result in place of the form
    guard(() => isTyped && !!place?.querySelector("form") && !isSame(getValues(), initialValues({ control })));
    return () => {
      place?.removeEventListener("input", hear);
      guard();
    };
  }, [body, guard, control, getValues]);
}
