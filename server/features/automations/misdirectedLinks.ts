import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { message, messageChat } from "#common/records/message.ts";
import { token } from "#common/records/token.ts";
import { isSameEmail } from "../../engine/data/findByEmail.ts";
import { linkRows } from "../../engine/data/links.ts";
import type { Store } from "../../engine/data/store.ts";

/**
 * Deletes earlier links to the same form or test that were sent to a former email address of the candidate. The former address may have
 * been mistyped and belong to somebody else.
 */
export function revokeMisdirectedLinks(store: Store, candidateId: Id, link: string): void {
  const email = store.get(candidate, candidateId)!.email!;
  const tokenInLink = link.split("/").at(-1)!;
  const sentLink = store.find(token, "candidateId = ? AND token = ?", candidateId, tokenInLink)[0]!;
  const isSameTarget = "candidateId = ? AND id <> ? AND type = ? AND surveyId IS ? AND quizId IS ?";
  const emailsWithLink = `messageType = 'sent' AND instr(message, ?) AND chatId IN (SELECT owner FROM ${linkRows(messageChat, "candidates")} WHERE linked = ?)`;
  for (const earlierLink of store.find(token, isSameTarget, candidateId, sentLink.id, sentLink.type, sentLink.surveyId, sentLink.quizId))
    if (store.find(message, emailsWithLink, earlierLink.token, candidateId).some(({ to }) => !isSameEmail(to, email)))
      store.remove(token, earlierLink.id);
}
