import { EditRegular } from "@fluentui/react-icons";
import { Suspense, useEffect } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { CandidatesStep, HiringState } from "#common/records/candidateHiring.ts";
import { lazyNamed } from "#core/lazy.ts";
import { useRecord, useRecordLookup } from "#core/records/useRecords.ts";
import { serverSupports } from "#core/requests/capabilities.ts";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { formButtons } from "#kit/modal/formButtons.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { useHirings, type StepChange } from "../../hirings.ts";
import { currentStepOf, hiringStateOf } from "../../steps/steps.ts";
import type { HiringEntry } from "../../store.ts";
import { focusHiring } from "../focusHiring.ts";
import { useCanChangeHiring } from "./useCanChangeHiring.ts";

const StepNoteForm = lazyNamed(() => import("./StepNoteForm.tsx"), "StepNoteForm");

type Hiring = { id: Id; candidateId: Id };
type NotedStep = { id?: Id; stepId: Id };

/** Shows the current note, or nothing if it was deleted. */
function StepNoteView({ id }: { id: Id }) {
  const { close } = useCurrentModal();
  const note = useRecord<CandidatesStep>("candidatesStep", id)?.note;
  useEffect(() => {
    if (!note) close();
  }, [note, close]);
  return <MarkdownViewer text={note ?? ""} className="px-5 pt-1 pb-5" />;
}

const texts = "candidates:modals.stepBoxStepper";

/** Opens the dialogs for the note of a step. */
export function useStepNote() {
  const { t } = useTranslation("candidates");
  const { open } = useModalManager();
  const { updateOrReload, get } = useHirings();
  const canChange = useCanChangeHiring();
  const findStep = useRecordLookup<CandidatesStep>("candidatesStep");

  /** Edits a note or, with `rejection`, rejects the candidate. The service refuses that if the hiring has left the state `from`. */
  function openForm(hiring: Hiring, { id, stepId }: NotedStep, rejection?: { from: HiringState | undefined }) {
    async function send(note: string) {
      // if possible, only the note is sent, since a colleague may have changed the status meanwhile
      const currentStatus = serverSupports("versions") ? undefined : (findStep(id)?.status ?? "unset");
      const change: StepChange = { stepId, status: rejection ? "reject" : currentStatus, note };
      return !!(await updateOrReload({ id: hiring.id, vacancyId: get(hiring.id)?.vacancy?.id, from: rejection?.from, steps: [change] }));
    }
    open({
      title: t(rejection ? `${texts}.title` : `${texts}.titleNote`),
      component: (
        <Suspense fallback={<div className="h-40" />}>
          <StepNoteForm id={id} isReason={!!rejection} send={send} />
        </Suspense>
      ),
      buttons: formButtons(t(`${texts}.buttons.cancel`), t(`${texts}.buttons.confirm`)),
    });
  }
  const edit = (hiring: Hiring, step: NotedStep) => openForm(hiring, step);
  return {
    edit,
    view: (hiring: Hiring, step: NotedStep & { id: Id }) =>
      open({
        title: t(`${texts}.titleNote`),
        component: <StepNoteView id={step.id} />,
        toolbar: canChange(hiring)
          ? [{ icon: <EditRegular fontSize={20} />, action: "edit", label: t("candidates:components.actionMenu.title.edit") }]
          : [],
        actions: { edit: () => edit(hiring, step) },
        // if the note was deleted, the button that opened it no longer exists
        onClosed: () => focusHiring(hiring.id),
      }),
    /** Rejects the candidate on a step, with an optional reason. */
    reject: (hiring: HiringEntry, step: NotedStep) => openForm(hiring, step, { from: hiringStateOf(hiring, currentStepOf(hiring)) }),
  };
}
