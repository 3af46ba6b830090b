import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";

/** Somebody has finished a test. */
export const quizFinished = declareNotification<{ entityFullName: string; quizName: string; resultId: Id }>(
  "quizzes:common.notification.complete",
  {
    words: "quizzes:notices.complete",
    leadsTo: ({ resultId }) => `/tests/results/${resultId}`,
    tells: ({ quizName, entityFullName }) => [quizName, entityFullName],
    message: () => "on",
  },
);

/** Somebody is asked to take a test. */
export const quizAssigned = declareNotification<{ quizName: string; link: string }>("quizzes:common.notification.assigned", {
  words: "quizzes:notices.assigned",
  leadsTo: ({ link }) => link,
  tells: ({ quizName }) => [quizName],
  message: () => "on",
});
