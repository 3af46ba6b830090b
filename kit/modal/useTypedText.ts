import { useEffect, useState } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
import { useMountEffect } from "#core/hooks/useChangeEffect.ts";
import { isSame } from "#core/lib/same.ts";
import { initialValues } from "../form/changeMarks.ts";
import { useCurrentModal } from "./CurrentModal.tsx";

/** What a window knows of the text in it. The browser asks too before its own window takes it along. */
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

/** Searches and the pickers' fields hold nothing that could be lost. */
const writing = "textarea, input:not([type=search], [role=combobox], [type=checkbox], [type=radio], [type=file])";

/** Keeps a dialog from closing without a question while its form holds something that was typed. What was only chosen is soon chosen again. */
export function useTypedText<V extends FieldValues>({ control, getValues }: UseFormReturn<V, unknown, any>) {
  const { body, guard } = useCurrentModal();
  useEffect(() => {
    const place = body.current;
    let isTyped = false;
    const hear = ({ target }: Event) => void (isTyped ||= target instanceof Element && target.matches(writing));
    place?.addEventListener("input", hear);
    // once it was sent, some dialogs show what came of it in the form's place
    guard(() => isTyped && !!place?.querySelector("form") && !isSame(getValues(), initialValues({ control })));
    return () => {
      place?.removeEventListener("input", hear);
      guard();
    };
  }, [body, guard, control, getValues]);
}
