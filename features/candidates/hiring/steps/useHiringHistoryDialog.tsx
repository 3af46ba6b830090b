/*
 * Prepares the function that opens the history dialog of one hiring. The history view is a
 * separately imported module, so a Suspense box of fixed height holds the dialog's place until
 * that code has arrived.
 */
import { Suspense } from "react";
import { useTranslation } from "react-i18next";
import { lazyNamed } from "#core/lazy.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import type { HiringEntry } from "../../store.ts";

const HiringHistory = lazyNamed(() => import("./HiringHistory.tsx"), "HiringHistory");

/** Opens the history of a hiring. */
export function useHiringHistoryDialog() {
  const { t } = useTranslation("candidates");
  const { open } = useModalManager();
  return (hiring: HiringEntry) =>
    void open({
      title: t("candidates:modals.hiringModal.title"),
      component: (
        <Suspense fallback={<div className="h-100" />}>
          <HiringHistory hiring={hiring} />
        </Suspense>
      ),
    });
}
