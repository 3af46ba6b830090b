import { Suspense } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";
import type { Id } from "#common/api.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useNavigateBack } from "#core/navigation/useNavigateBack.ts";
import { useCan } from "#core/session/useAuth.ts";
import { CandidatesForm, useAddToVacancy } from "#features/candidates/public.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import type { ModalConfig } from "#kit/modal/types.ts";
import { CandidateName, DialogSkeleton, CandidateTools, KanbanCandidateModal } from "./KanbanCandidateModal.tsx";

/** Opens the dialogs above a board according to the URL. Closing one returns to the board's URL. */
export function useBoardDialogs(vacancyId: Id) {
  const { t } = useTranslation("kanban");
  const can = useCan();
  const { open, closeAll } = useModalManager();
  const addToVacancy = useAddToVacancy();
  const returnToBoard = useNavigateBack(`/kanban/${vacancyId}`);
  // "add", "new" or the id of a candidate
  const requestedDialog = useLocation().pathname.split("/")[3];

  useEffectOn(() => {
    let isCurrent = true;
    const closeDialog = () => {
      // a dialog that closes because the URL has changed must not change it again
      if (isCurrent) returnToBoard();
    };
    const openDialog = (config: ModalConfig) =>
      open({
        preventDefaultClose: true,
        actions: { close: closeDialog },
        // uses the full height, so that the header does not move
        dialogProps: { maxWidth: false, slotProps: { paper: { className: "max-w-5xl sm:h-full" } } },
        dialogContentProps: { className: "border-t border-line-soft bg-canvas dark:[--field:var(--canvas)]" },
        ...config,
      });
    if (requestedDialog === "add") {
      if (can("candidates.information.vacancies.write")) addToVacancy({ vacancyId }, closeDialog);
    } else if (requestedDialog === "new") {
      if (can("candidates.create"))
        openDialog({
          title: t("kanban:modals.addCandidate.title"),
          component: (
            <Suspense fallback={<DialogSkeleton />}>
              <div className="flex flex-col p-3 pb-0! sm:p-5">
                <CandidatesForm prefilled={{ vacancies: [{ vacancyId }] }} onDone={closeDialog} onLeave={closeDialog} />
              </div>
            </Suspense>
          ),
        });
    } else if (requestedDialog)
      openDialog({
        title: <CandidateName id={requestedDialog} />,
        toolbar: [{ type: "component", icon: <CandidateTools id={requestedDialog} onClose={closeDialog} /> }],
        component: <KanbanCandidateModal id={requestedDialog} />,
      });
    return () => {
      isCurrent = false;
      // also closes confirmations that were opened from this dialog
      closeAll();
    };
  }, [vacancyId, requestedDialog]);
}
