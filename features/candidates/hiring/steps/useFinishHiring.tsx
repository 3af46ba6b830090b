import { Suspense } from "react";
import { useTranslation } from "react-i18next";
import { lazyNamed } from "#core/lazy.ts";
import { formButtons } from "#kit/modal/formButtons.ts";
import { useModalOperations } from "#kit/modal/ModalManagerContext.ts";
import type { FinishHiringProps, FinishValues } from "./FinishHiringForm.tsx";

const FinishHiringForm = lazyNamed(() => import("./FinishHiringForm.tsx"), "FinishHiringForm");

const texts = "candidates:modals.finishHiring";

/** Asks how a hiring ends and lets the caller send it. Gives true once that is done, and false when the dialog went without. */
export function useFinishHiring() {
  const { t } = useTranslation("candidates");
  const { open } = useModalOperations();
  return ({ send, ...props }: FinishHiringProps) =>
    new Promise<boolean>((resolve) => {
      let sent: Promise<boolean> | undefined;
      open({
        title: t(`${texts}.title`),
        component: (
          <Suspense fallback={<div className="h-75" />}>
            <FinishHiringForm {...props} send={(values: FinishValues) => (sent = send(values))} />
          </Suspense>
        ),
        buttons: formButtons(t(`${texts}.buttons.cancel`), t(`${texts}.buttons.submit`)),
        // closed while it is being sent, it tells when that has ended
        onGone: () => resolve(sent ?? false),
      });
    });
}
