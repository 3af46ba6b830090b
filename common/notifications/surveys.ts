import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";

type SurveyData = { surveyName: string; userName?: string };
const lines = ({ surveyName, userName }: SurveyData) => [{ text: "message", values: { name: surveyName } }, userName];

/** Sent to people who are assigned a form, which may evaluate a colleague or a candidate. */
export const surveyAssigned = declareNotification<{ surveyName: string; link: string; evaluatee?: string }>(
  "surveys:common.notification.assigned",
  {
    translationKey: "surveys:notices.assigned",
    linkTo: ({ link }) => link,
    lines: ({ surveyName, evaluatee }) => [
      { text: "message", values: { name: surveyName } },
      evaluatee ? { text: "evaluatee", values: { name: evaluatee } } : null,
    ],
  },
);

/** Sent to the reviewer when an evaluation starts. */
export const evaluationAssigned = declareNotification<SurveyData & { resultId: Id }>("surveys:evaluation.notification.responsible", {
  translationKey: "surveys:notices.evaluation",
  linkTo: ({ resultId }) => `/forms/evaluations/results/${resultId}`,
  lines,
});

/** Sent to the reviewer when answers are submitted. */
export const surveyAnswered = declareNotification<SurveyData & { resultId: Id }>("surveys:common.notification.responsible", {
  translationKey: "surveys:notices.responsible",
  linkTo: ({ resultId }) => `/forms/results/${resultId}`,
  lines,
});
