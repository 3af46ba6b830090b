import { Suspense, useCallback } from "react";
import { useTranslation } from "react-i18next";
import { lazyNamed } from "#core/lazy.ts";
import { formButtons } from "#kit/modal/formButtons.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import type { HiringContext } from "./AddToVacancyForm.tsx";

// loaded on demand, to keep lists and boards small
const AddToVacancyForm = lazyNamed(() => import("./AddToVacancyForm.tsx"), "AddToVacancyForm");
const texts = "candidates:modals.addExistsCandidateToVacancy";

/** Opens the dialog that adds a given candidate to a vacancy, or a candidate to a given vacancy. */
export function useAddToVacancy() {
  const { t } = useTranslation("candidates");
  const { open } = useModalManager();
  return useCallback(
    (context: HiringContext, onClosed?: () => void) =>
      void open({
        id: "add-to-vacancy",
        title: t(`${texts}.${"vacancyId" in context ? "titleOfCandidate" : "title"}`),
        component: (
          <Suspense fallback={<div className="h-20" />}>
            <AddToVacancyForm {...context} />
          </Suspense>
        ),
        dialogProps: { maxWidth: "md" },
        buttons: formButtons(t(`${texts}.buttons.cancel`), t(`${texts}.buttons.submit`)),
        ...(onClosed && { onClosed }),
      }),
    [open, t],
  );
}
