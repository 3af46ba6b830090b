/*
 * Queues one chat notice for each hiring of a candidate that ended in the current request.
 * `tellOfClosing` checks the settings, finds those hirings by the time their current step was
 * entered, and passes the translated texts to the outbox. The step changes must be stored, stamped
 * with the call's `now`, before it runs.
 */
import type { Id } from "#common/api.ts";
import { personName } from "#common/personName.ts";
import { candidate } from "#common/records/candidate.ts";
import type { Call } from "../../../engine/call.ts";
import { say } from "../../../engine/messages/index.ts";
import { settingOf } from "../../../engine/settings.ts";
import { chatKeys } from "../settings.ts";

const ended = {
  en: "{name} has come to the final step “{step}” of the vacancy “{vacancy}”",
  ua: "{name}: фінальний етап «{step}» вакансії «{vacancy}»",
  ru: "{name}: финальный этап «{step}» вакансии «{vacancy}»",
};

/** Tells the company's chat, if it wants that and has named one, which hirings of a candidate this request has closed. */
export function tellOfClosing({ service, tenant, store, language, now }: Call, candidateId: Id): void {
  if (settingOf(store, chatKeys.isWanted) !== "true" || !settingOf(store, chatKeys.webhook)) return;
  // A hiring closed by an earlier request has another `activatedAt`, so the equality leaves it
  // out. The inner joins also drop hirings without a current step or a vacancy.
  const closed = store.all<{ step: string; vacancy: string }>(
    `SELECT step.name AS step, vacancy.name AS vacancy FROM candidatesVacancy AS hiring
      JOIN candidatesStep AS stand ON stand.candidateVacancyId = hiring.id AND stand.current
      JOIN step ON step.id = stand.stepId JOIN vacancy ON vacancy.id = hiring.vacancyId
      WHERE hiring.candidateId = ? AND hiring.closedStatus IS NOT NULL AND stand.activatedAt = ?`,
    candidateId,
    now.toISOString(),
  );
  if (closed.length === 0) return;
  // Dropping the empty parts turns “Anna  Lee ” into “Anna Lee”.
  const name = personName(store.get(candidate, candidateId)!, settingOf(store, "candidates.formatName"))
    .split(" ")
    .filter(Boolean)
    .join(" ");
  for (const found of closed)
    service.outbox.send(tenant, { kind: "notice", channel: "discord", text: say(language, ended, { name, ...found }) });
}
