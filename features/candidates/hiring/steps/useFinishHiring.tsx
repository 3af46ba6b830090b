import { Suspense } from "react";
import { useTranslation } from "react-i18next";
import { lazyNamed } from "#core/lazy.ts";
import { formButtons } from "#kit/modal/formButtons.ts";
import { useFormDialog } from "#kit/modal/useFormDialog.ts";
import { focusHiring } from "../focusHiring.ts";
import type { FinishHiringProps } from "./FinishHiringForm.tsx";

const FinishHiringForm = lazyNamed(() => import("./FinishHiringForm.tsx"), "FinishHiringForm");

const texts = "candidates:modals.finishHiring";

/**
 * Opens the dialog that finishes a hiring; the caller sends the request. Resolves with true once the hiring is saved, and with false if the
 * dialog was closed.
 */
export function useFinishHiring() {
  const { t } = useTranslation("candidates");
  const openForm = useFormDialog();
  return async ({ send, ...props }: FinishHiringProps) => {
    const isSaved = await openForm({
      title: t(`${texts}.title`),
      form: (submit) => (
        <Suspense fallback={<div className="h-75" />}>
          <FinishHiringForm {...props} send={submit} />
        </Suspense>
      ),
      send,
      buttons: formButtons(t(`${texts}.buttons.cancel`), t(`${texts}.buttons.submit`)),
    });
    focusHiring(props.hiring.id);
    return isSaved;
  };
}
