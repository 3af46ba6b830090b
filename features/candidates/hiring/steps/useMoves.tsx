/*
 * Turns a move chosen on a hiring's step into either a direct request or a dialog that sends one.
 * `run` picks the path. Entering a step asks about its automations first, finishing and changing
 * the final step open a form, and rejecting or noting goes to the note dialogs, which send their
 * own request. The other paths end in `send`, which marks the step as saving, updates or reloads
 * the hiring and then focuses it.
 */
import { Suspense, useState } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { lazyNamed } from "#core/lazy.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { automationsOfStep, useAutomationsApply } from "#features/automations/public.ts";
import { formButtons } from "#kit/modal/formButtons.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { useHirings, useIsSavingHiring, type HiringValues } from "../../hirings.ts";
import { currentStepOf, hiringStateOf, stepsOf, type Stage } from "../../steps/steps.ts";
import type { HiringEntry } from "../../store.ts";
import { focusHiring } from "../focusHiring.ts";
import { stepChangesFor, type Move } from "./moves.ts";
import { useFinishHiring } from "./useFinishHiring.tsx";
import { useStepNote } from "./useStepNote.tsx";

const FinalStepForm = lazyNamed(() => import("./FinalStepForm.tsx"), "FinalStepForm");

const texts = "candidates:modals.changeClosedStep";

/** Moves a candidate between steps. Some moves open a dialog first. */
export function useMoves(hiring: HiringEntry) {
  const { t } = useTranslation("candidates");
  const { open } = useModalManager();
  const { updateOrReload } = useHirings();
  const isSaving = useIsSavingHiring();
  // Tells which step to mark as busy, whereas `isSaving` only says that some hiring update is
  // running. Undefined between requests.
  const [savingStepId, setSavingStepId] = useState<Id>();
  const findPerson = useRecordLookup<{ id: Id; name: string; email?: string | null }>("candidate");
  const confirmAutomations = useAutomationsApply();
  const finish = useFinishHiring();
  const stepNote = useStepNote();

  async function send(stepId: Id, values: HiringValues) {
    setSavingStepId(stepId);
    // `from` describes the hiring as this render saw it, so the service can refuse the move if a
    // colleague was faster. Because `values` is spread last, a `from` inside it would win.
    const response = await updateOrReload({ id: hiring.id, from: hiringStateOf(hiring, currentStepOf(hiring)), ...values });
    setSavingStepId(undefined);
    // an automation may have archived the hiring, which then moves to another box
    focusHiring(hiring.id);
    return !!response;
  }

  async function enterStep(stage: Stage) {
    const { step, vacancyStep } = stage;
    const { name = "", email } = findPerson(hiring.candidateId) ?? {};
    const person = { id: hiring.candidateId, name, email };
    // An empty array means there is nothing to answer and the move goes on; a missing result means
    // the user left the page, so nothing may be sent.
    const automationParams = vacancyStep ? await confirmAutomations(automationsOfStep(vacancyStep), person) : [];
    const hasLeftPage = !automationParams;
    if (hasLeftPage) return;
    await send(step.id, { steps: stepChangesFor("enter", hiring, stage), ...(automationParams.length > 0 && { automationParams }) });
  }

  // Both changes travel in one request. Reopening at step 3 from final step 7 sends 7 as "unset"
  // and 3 as "pending", while 7, the clicked step, is the one marked as saving.
  const changeFinalStep = ({ step }: Stage) =>
    open({
      title: t(`${texts}.title`),
      component: (
        <Suspense fallback={<div className="h-20" />}>
          <FinalStepForm
            stepId={step.id}
            steps={stepsOf(hiring).map((stage) => stage.step)}
            send={(selectedId: Id) =>
              send(step.id, {
                steps: [
                  { stepId: step.id, status: "unset" },
                  { stepId: selectedId, status: "pending" },
                ],
              })
            }
          />
        </Suspense>
      ),
      buttons: formButtons(t(`${texts}.buttons.cancel`), t(`${texts}.buttons.submit`)),
    });

  function run(move: Move, stage: Stage) {
    const { step, hiringStep } = stage;
    // A step the hiring has no record for yet leaves `id` undefined; `stepId` alone still
    // identifies it.
    const notedStep = { id: hiringStep?.id, stepId: step.id };
    if (move === "enter") void enterStep(stage);
    else if (move === "finish") void finish({ hiring, finalStep: step, send: (values) => send(step.id, values) });
    else if (move === "changeFinal") changeFinalStep(stage);
    else if (move === "reject") stepNote.reject(hiring, notedStep);
    else if (move === "comment") stepNote.edit(hiring, notedStep);
    else void send(step.id, { steps: stepChangesFor(move, hiring, stage) });
  }
  return { run, isSaving, savingStepId };
}
