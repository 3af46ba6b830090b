/*
 * Declares two notifications about tests: one builds its link from a result's id, the other
 * receives its link in the data.
 */
import type { Id } from "../api.ts";
import { declareNotification, onScreenTexts } from "../notification.ts";

/** Sent when somebody finishes a test. */
export const quizFinished = declareNotification<{ entityFullName: string; quizName: string; resultId: Id }>(
  "quizzes:common.notification.complete",
  {
    translationKey: "quizzes:notices.complete",
    linkTo: ({ resultId }) => `/tests/results/${resultId}`,
    lines: ({ quizName, entityFullName }) => [quizName, entityFullName],
    messageTextsKey: onScreenTexts,
  },
);

/** Sent to people who are assigned a test. */
export const quizAssigned = declareNotification<{ quizName: string; link: string }>("quizzes:common.notification.assigned", {
  translationKey: "quizzes:notices.assigned",
  // The data carries the whole URL, which is returned unchanged, so one that begins with "http"
  // opens in a new tab.
  linkTo: ({ link }) => link,
  lines: ({ quizName }) => [quizName],
  messageTextsKey: onScreenTexts,
});
