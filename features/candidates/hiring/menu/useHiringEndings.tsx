/*
 * Opens the dialog that asks how hirings have ended and passes the answers to the caller's `send`.
 * The reason selects the title and the rules of the form, which is loaded when the dialog is first
 * shown.
 */
import { Suspense, useCallback } from "react";
import { useTranslation } from "react-i18next";
import { lazyNamed } from "#core/lazy.ts";
import { formButtons } from "#kit/modal/formButtons.ts";
import { useFormDialog } from "#kit/modal/useFormDialog.ts";
import type { HiringEntry } from "../../store.ts";
import type { StepChanges } from "./endings.ts";
import type { EndingsReason } from "./EndingsForm.tsx";

// loaded on demand, to keep lists small
const EndingsForm = lazyNamed(() => import("./EndingsForm.tsx"), "EndingsForm");
/**
 * Both reasons share these button labels; only the title depends on the reason.
 */
const buttons = "candidates:modals.archive.buttons";

/** Asks how hirings have ended and saves the answers. Resolves with true once they are saved. */
export function useHiringEndings() {
  const { t } = useTranslation("candidates");
  const openForm = useFormDialog();
  return useCallback(
    (reason: EndingsReason, hirings: HiringEntry[], send: (changes: StepChanges) => Promise<boolean>) =>
      openForm({
        title: t(`candidates:modals.${reason}.title`),
        // The form calls the dialog's `submit` instead of `send` itself, so the dialog takes part
        // in sending.
        form: (submit) => (
          <Suspense fallback={<div className="h-40" />}>
            <EndingsForm reason={reason} hirings={hirings} send={submit} />
          </Suspense>
        ),
        send,
        buttons: formButtons(t(`${buttons}.cancel`), t(`${buttons}.submit`)),
      }),
    [t, openForm],
  );
}
