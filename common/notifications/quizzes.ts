import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";

/** Sent when somebody finishes a test. */
export const quizFinished = declareNotification<{ entityFullName: string; quizName: string; resultId: Id }>(
  "quizzes:common.notification.complete",
  {
    words: "quizzes:notices.complete",
    leadsTo: ({ resultId }) => `/tests/results/${resultId}`,
    tells: ({ quizName, entityFullName }) => [quizName, entityFullName],
    message: () => "on",
  },
);

/** Sent to people who are assigned a test. */
export const quizAssigned = declareNotification<{ quizName: string; link: string }>("quizzes:common.notification.assigned", {
  words: "quizzes:notices.assigned",
  leadsTo: ({ link }) => link,
  tells: ({ quizName }) => [quizName],
  message: () => "on",
});
