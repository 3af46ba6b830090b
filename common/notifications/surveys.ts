import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";

type Told = { surveyName: string; userName?: string };
const tells = ({ surveyName, userName }: Told) => [{ text: "message", values: { name: surveyName } }, userName];

/** Sent to people who are assigned a form, which may evaluate a colleague or a candidate. */
export const surveyAssigned = declareNotification<{ surveyName: string; link: string; evaluatee?: string }>(
  "surveys:common.notification.assigned",
  {
    words: "surveys:notices.assigned",
    leadsTo: ({ link }) => link,
    tells: ({ surveyName, evaluatee }) => [
      { text: "message", values: { name: surveyName } },
      evaluatee ? { text: "evaluatee", values: { name: evaluatee } } : null,
    ],
  },
);

/** Sent to the reviewer when an evaluation starts. */
export const evaluationAssigned = declareNotification<Told & { resultId: Id }>("surveys:evaluation.notification.responsible", {
  words: "surveys:notices.evaluation",
  leadsTo: ({ resultId }) => `/forms/evaluations/results/${resultId}`,
  tells,
});

/** Sent to the reviewer when answers are submitted. */
export const surveyAnswered = declareNotification<Told & { resultId: Id }>("surveys:common.notification.responsible", {
  words: "surveys:notices.responsible",
  leadsTo: ({ resultId }) => `/forms/results/${resultId}`,
  tells,
});
