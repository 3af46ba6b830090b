import { useEffect, useRef } from "react";
import { flushSync } from "react-dom";
import type { Id } from "#common/api.ts";
import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import { afterPaint } from "#core/afterPaint.ts";
import { joinsOf, type RecordWith } from "#core/records/joined.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { automationsOfStep, useAutomationsApply } from "#features/automations/public.ts";
import { hiringStateOf, useFinishHiring, useHirings, type StepChange } from "#features/candidates/public.ts";
import type { VacancyStepEntry } from "#features/vacancies/public.ts";
import { usePopover } from "#kit/modal/Popover.tsx";
import { useLatest } from "#kit/select/useLatest.ts";
import type { Card } from "./columns.ts";
import { changesOf, questionOf } from "./moves.ts";
import { StepConfirm } from "./StepConfirm.tsx";
import { useBoardActions } from "./useBoard.ts";

const stepJoins = joinsOf("candidatesStep", ["step"]);

/** Asks in a popover how the previous step of a dropped card ended. After several quick drops, the questions are asked one by one. */
function useAskStepStatus() {
  const { open, close } = usePopover();
  const lastQuestion = useRef<Promise<unknown>>(Promise.resolve());
  useEffect(() => close, [close]);
  return (findCard: () => Element | null) => {
    const ask = () =>
      new Promise<HiringStepStatus | undefined>((resolve) => {
        const selectStatus = (status: HiringStepStatus) => {
          close();
          resolve(status);
        };
        open({
          node: { current: findCard() },
          anchorOrigin: { vertical: "bottom", horizontal: "left" },
          content: <StepConfirm onSelect={selectStatus} />,
          onCancel: () => resolve(undefined),
        });
      });
    const result = lastQuestion.current.then(ask);
    lastQuestion.current = result;
    return result;
  };
}

/**
 * Returns a function that handles a dropped card: the card stays at its new position while the user is asked and the change is saved. If the
 * user cancels or the request fails, the card moves back to its previous step; within a step, it keeps its new position.
 */
export function useDrop(steps: VacancyStepEntry[], findCard: (card: Card) => Element | null) {
  const { startMove, endMove, keepPosition, markCardOutdated } = useBoardActions();
  const findCandidateStep = useRecordLookup<RecordWith<"candidatesStep", "step">>("candidatesStep", stepJoins);
  const { update, get } = useHirings();
  const askStatus = useAskStepStatus();
  const finishHiring = useFinishHiring();
  const confirmAutomations = useAutomationsApply();
  // requests are sent one by one, since the `ordering` of each move assumes that the previous ones are saved
  const lastRequest = useRef<Promise<unknown>>(Promise.resolve());
  const latestSteps = useLatest(steps);

  async function move(card: Card, to: VacancyStepEntry, ordering: number) {
    const candidateStep = findCandidateStep(card.candidateStepId);
    const hiring = get(card.hiringId);
    // a colleague may have removed the candidate from the board meanwhile
    if (!candidateStep?.step || !hiring || !to.step || !findCard(card)) return;
    const source = { stepId: candidateStep.step.id, status: candidateStep.status, type: candidateStep.step.type };
    const target = { stepId: to.step.id, type: to.step.type, ordering };

    const staysOnStep = source.stepId === target.stepId;
    // sent with the move, which the service rejects if a colleague has changed the hiring meanwhile
    const previousState = staysOnStep ? undefined : hiringStateOf(hiring, candidateStep);

    /** Sends the changes after the user has confirmed the step's automations. Returns whether they were saved. */
    async function send(changes: StepChange[]) {
      const { name = "", email } = hiring!.candidate ?? {};
      const person = { id: card.candidateId, name, email };
      const automationParams = staysOnStep ? [] : await confirmAutomations(automationsOfStep(to), person);
      if (!automationParams) return false;
      const sent = lastRequest.current.then(() =>
        update({ id: card.hiringId, steps: changes, from: previousState, ...(automationParams.length > 0 && { automationParams }) }),
      );
      lastRequest.current = sent;
      const isSaved = !!(await sent);
      if (!isSaved && !staysOnStep) markCardOutdated(card.candidateId);
      return isSaved;
    }
    const question = questionOf(source, target);
    if (question === "ending") {
      const withOrdering = (changes: StepChange[]) =>
        changes.map((entry) => (entry.stepId === target.stepId ? { ...entry, ordering } : entry));
      await finishHiring({
        hiring,
        currentStep: candidateStep,
        finalStep: to.step,
        isDropped: true,
        send: ({ steps: changes }) => send(withOrdering(changes)),
      });
      return;
    }
    let status: HiringStepStatus | undefined;
    if (question) {
      // renders the dropped card before the popover, not both in one long frame
      await afterPaint();
      status = await askStatus(() => findCard(card));
      if (!status) return;
    }
    const isStepRemoved = !latestSteps.current.some(({ stepId }) => stepId === target.stepId);
    if (isStepRemoved) return;
    const isSaved = await send(changesOf(source, target, status));
    if (!isSaved && staysOnStep) keepPosition({ hiringId: card.hiringId, stepId: source.stepId, ordering });
  }

  return async (card: Card, stepId: Id, ordering: number) => {
    const to = steps.find((step) => step.stepId === stepId);
    if (!to) return;
    // the popover is anchored to the card's new position
    flushSync(() => startMove({ hiringId: card.hiringId, stepId, ordering }));
    try {
      await move(card, to, ordering);
    } finally {
      // renders the response before the end of the move, not both in one long frame
      await afterPaint();
      endMove(card.hiringId);
    }
  };
}
