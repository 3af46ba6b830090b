import { EditRegular } from "@fluentui/react-icons";
import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { CandidatesStep } from "#common/records/candidateHiring.ts";
import { useRecord, useRecordLookup } from "#core/records/useRecords.ts";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { formButtons } from "#kit/modal/formButtons.ts";
import { useModalOperations } from "#kit/modal/ModalManagerContext.ts";
import { useHirings, type StepChange } from "../../hirings.ts";
import { StepNoteForm } from "./StepNoteForm.tsx";
import { useMayChangeHiring } from "./useMayChangeHiring.ts";

type Hiring = { id: Id; candidateId: Id };
type NotedStep = { stepId: Id; note?: string | null };

/** The note as it is now; a cleared one leaves nothing to read. */
function StepNoteView({ id }: { id: Id }) {
  const { close } = useCurrentModal();
  const note = useRecord<CandidatesStep>("candidatesStep", id)?.note;
  useEffect(() => {
    if (!note) close();
  }, [note]);
  return <MarkdownViewer text={note ?? ""} className="px-5 pt-1 pb-5" />;
}

const texts = "candidates:modals.stepBoxStepper";

/** The dialogs with the note of a candidate's step. */
export function useStepNote() {
  const { t } = useTranslation("candidates");
  const { open } = useModalOperations();
  const { update } = useHirings();
  const find = useRecordLookup<CandidatesStep>("candidatesStep");
  const mayChange = useMayChangeHiring();

  function ask(hiring: Hiring, { note, ...entry }: StepChange, isReason = false) {
    const send = async (typed: string) => !!(await update({ id: hiring.id, steps: [{ ...entry, note: typed }] }));
    open({
      title: t(isReason ? `${texts}.title` : `${texts}.titleNote`),
      component: <StepNoteForm note={note} isReason={isReason} send={send} />,
      buttons: formButtons(t(`${texts}.buttons.cancel`), t(`${texts}.buttons.confirm`)),
    });
  }
  // the status is not sent along: a colleague may have moved the candidate since
  const edit = (hiring: Hiring, { stepId, note }: NotedStep) => ask(hiring, { stepId, note });
  return {
    edit,
    view: (hiring: Hiring, step: NotedStep & { id: Id }) =>
      open({
        title: t(`${texts}.titleNote`),
        component: <StepNoteView id={step.id} />,
        toolbar: mayChange(hiring)
          ? [{ icon: <EditRegular fontSize={20} />, action: "edit", label: t("candidates:components.actionMenu.title.edit") }]
          : [],
        actions: { edit: () => edit(hiring, find(step.id) ?? step) },
      }),
    /** Rejects the candidate on a step, with a reason if there is one to tell. */
    reject: (hiring: Hiring, step: NotedStep) => ask(hiring, { stepId: step.stepId, note: step.note, status: "reject" }, true),
  };
}
