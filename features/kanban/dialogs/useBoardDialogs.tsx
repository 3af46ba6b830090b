import { Suspense } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";
import type { Id } from "#common/api.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { useBackUrl } from "#core/navigation/useWayBack.ts";
import { useCan } from "#core/session/useAuth.ts";
import { CandidatesForm, useAddToVacancy } from "#features/candidates/public.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import type { ModalConfig } from "#kit/modal/types.ts";
import { CandidateName, DialogSkeleton, CandidateTools, KanbanCandidateModal } from "./KanbanCandidateModal.tsx";

/** Opens the dialogs above a board according to the address. Closing one returns to the board's address. */
export function useBoardDialogs(vacancyId: Id) {
  const { t } = useTranslation("kanban");
  const can = useCan();
  const { open, closeAll } = useModalManager();
  const addToVacancy = useAddToVacancy();
  const leave = useBackUrl(`/kanban/${vacancyId}`);
  const asked = useLocation().pathname.split("/")[3];

  useChangeEffect(() => {
    let isShown = true;
    const back = () => void (isShown && leave());
    const show = (config: ModalConfig) =>
      open({
        preventDefaultClose: true,
        actions: { close: back },
        // uses the full height, so that the header does not move
        dialogProps: { maxWidth: false, slotProps: { paper: { className: "max-w-5xl sm:h-full" } } },
        dialogContentProps: { className: "border-t border-line-soft bg-canvas dark:[--field:var(--canvas)]" },
        ...config,
      });
    if (asked === "add") {
      if (can("candidates.information.vacancies.write")) addToVacancy({ vacancyId }, back);
    } else if (asked === "new") {
      if (can("candidates.create"))
        show({
          title: t("kanban:modals.addCandidate.title"),
          component: (
            <Suspense fallback={<DialogSkeleton />}>
              <div className="flex flex-col p-3 pb-0! sm:p-5">
                <CandidatesForm prefilled={{ vacancies: [{ vacancyId }] }} onDone={back} onLeave={back} />
              </div>
            </Suspense>
          ),
        });
    } else if (asked)
      show({
        title: <CandidateName id={asked} />,
        toolbar: [{ type: "component", icon: <CandidateTools id={asked} leave={back} /> }],
        component: <KanbanCandidateModal id={asked} />,
      });
    return () => {
      isShown = false;
      // questions opened from this dialog belong to its address too
      closeAll();
    };
  }, [vacancyId, asked]);
}
