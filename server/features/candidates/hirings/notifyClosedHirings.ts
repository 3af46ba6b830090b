/*
 * Sends one chat message per hiring that the current call brought to its end. The chat settings
 * are checked first, so a disabled chat skips the query. The hirings are then found by comparing
 * the entry time of their current step with the call's `now`, which works only once the changed
 * steps are stored with that time.
 */
import type { Id } from "#common/api.ts";
import type { Call } from "../../../engine/call.ts";
import { notifyChat, isChatEnabled } from "../../../engine/chat.ts";
import { translate } from "../../../engine/messages/index.ts";
import { nameOfCandidate } from "../../people/public.ts";
import { chatKeys } from "../settings.ts";

const closedText = {
  en: "{name} has come to the final step “{step}” of the vacancy “{vacancy}”",
  ua: "{name}: завершальний етап «{step}» вакансії «{vacancy}»",
  ru: "{name}: финальный этап «{step}» вакансии «{vacancy}»",
};

/** Sends a chat message about the hirings of a candidate that this request has closed. */
export function notifyClosedHirings(call: Call, candidateId: Id): void {
  if (!isChatEnabled(call, chatKeys)) return;
  const { store, language, now } = call;
  const closed = store.all<{ step: string; vacancy: string }>(
    `SELECT step.name AS step, vacancy.name AS vacancy FROM candidatesVacancy AS hiring
      JOIN candidatesStep AS entered ON entered.candidateVacancyId = hiring.id AND entered.current
      JOIN step ON step.id = entered.stepId JOIN vacancy ON vacancy.id = hiring.vacancyId
      WHERE hiring.candidateId = ? AND hiring.closedStatus IS NOT NULL AND entered.activatedAt = ?`,
    candidateId,
    now.toISOString(),
  );
  // The text is passed as a function, so the name and the translation are worked out only when
  // `notifyChat` calls it.
  for (const found of closed)
    notifyChat(call, chatKeys, () => translate(language, closedText, { name: nameOfCandidate(store, candidateId), ...found }));
}
