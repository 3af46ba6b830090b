import { useEffect, useRef } from "react";
import { flushSync } from "react-dom";
import type { Id } from "#common/api.ts";
import type { HiringStepStatus } from "#common/records/candidateHiring.ts";
import { afterPaint } from "#core/afterPaint.ts";
import { joinsOf, type RecordWith } from "#core/records/joined.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { automationsOn, useAutomationsApply } from "#features/automations/public.ts";
import { startOf, useFinishHiring, useHirings, type StepChange } from "#features/candidates/public.ts";
import type { VacancyStepEntry } from "#features/vacancies/public.ts";
import { usePopover } from "#kit/modal/Popover.tsx";
import { useLatest } from "#kit/select/useLatest.ts";
import type { Card } from "./columns.ts";
import { changesOf, questionOf } from "./moves.ts";
import { StepConfirm } from "./StepConfirm.tsx";
import { useBoardActions } from "./useBoard.ts";

const standJoins = joinsOf("candidatesStep", ["step"]);

/** Asks in a popover for the result of the step that a card has left. Cards dropped in quick succession are asked about one by one. */
function useStepQuestion() {
  const { open, close } = usePopover();
  const last = useRef<Promise<unknown>>(Promise.resolve());
  useEffect(() => close, [close]);
  return (findCard: () => Element | null) => {
    const ask = () =>
      new Promise<HiringStepStatus | undefined>((resolve) => {
        const choose = (status: HiringStepStatus) => {
          close();
          resolve(status);
        };
        open({
          node: { current: findCard() },
          anchorOrigin: { vertical: "bottom", horizontal: "left" },
          content: <StepConfirm onChoice={choose} />,
          onCancel: () => resolve(undefined),
        });
      });
    const answer = last.current.then(ask);
    last.current = answer;
    return answer;
  };
}

/**
 * Handles a dropped card: it stays at its new position while questions are asked and the change is saved. If the questions are not answered
 * or the request fails, it returns.
 */
export function useDrop(steps: VacancyStepEntry[], findCard: (card: Card) => Element | null) {
  const { begin, end, keep, doubt } = useBoardActions();
  const findStand = useRecordLookup<RecordWith<"candidatesStep", "step">>("candidatesStep", standJoins);
  const { update, get } = useHirings();
  const askStatus = useStepQuestion();
  const finish = useFinishHiring();
  const apply = useAutomationsApply();
  // requests are sent in order, since each number was calculated after the previous moves
  const last = useRef<Promise<unknown>>(Promise.resolve());
  const latest = useLatest(steps);

  async function move(card: Card, to: VacancyStepEntry, ordering: number) {
    const stand = findStand(card.standId);
    const hiring = get(card.hiringId);
    // a colleague may have removed the candidate from the board meanwhile
    if (!stand?.step || !hiring || !to.step || !findCard(card)) return;
    const left = { stepId: stand.step.id, status: stand.status, type: stand.step.type };
    const target = { stepId: to.step.id, type: to.step.type, ordering };

    const from = left.stepId === target.stepId ? undefined : startOf(hiring, stand);

    async function send(steps: StepChange[]) {
      const { name = "", email } = hiring!.candidate ?? {};
      const person = { id: card.candidateId, name, email };
      const answers = left.stepId === target.stepId ? [] : await apply(automationsOn(to), person);
      if (!answers) return false;
      const sent = last.current.then(() =>
        update({ id: card.hiringId, steps, from, ...(answers.length > 0 && { automationParams: answers }) }),
      );
      last.current = sent;
      const isDone = !!(await sent);
      if (!isDone && left.stepId !== target.stepId) doubt(card.candidateId);
      return isDone;
    }
    const question = questionOf(left, target);
    if (question === "ending") {
      const withPlace = (steps: StepChange[]) => steps.map((entry) => (entry.stepId === target.stepId ? { ...entry, ordering } : entry));
      await finish({ hiring, currentStep: stand, step: to.step, isOnBoard: true, send: ({ steps }) => send(withPlace(steps)) });
      return;
    }
    if (question) await afterPaint();
    const status = question && (await askStatus(() => findCard(card)));
    // a colleague may have removed the step from the vacancy
    if ((question && !status) || !latest.current.some(({ stepId }) => stepId === target.stepId)) return;
    const isDone = await send(changesOf(left, target, status));
    if (!isDone && left.stepId === target.stepId) keep({ hiringId: card.hiringId, stepId: left.stepId, ordering });
  }

  return async (card: Card, stepId: Id, ordering: number) => {
    const to = steps.find((step) => step.stepId === stepId);
    if (!to) return;
    // the popover is anchored to the card's new position
    flushSync(() => begin({ hiringId: card.hiringId, stepId, ordering }));
    try {
      await move(card, to, ordering);
    } finally {
      await afterPaint();
      end(card.hiringId);
    }
  };
}
