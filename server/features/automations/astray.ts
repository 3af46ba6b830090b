import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { message, messageChat } from "#common/records/message.ts";
import { token } from "#common/records/token.ts";
import { isSameAddress } from "../../engine/data/addresses.ts";
import { linkRows } from "../../engine/data/links.ts";
import type { Store } from "../../engine/data/store.ts";

/**
 * Invalidates earlier links to the same form or test that were sent to another address: it was corrected since, and may belong to a
 * stranger.
 */
export function endLinksSentAstray(store: Store, candidateId: Id, link: string): void {
  const address = store.get(candidate, candidateId)!.email!;
  const given = store.find(token, "candidateId = ? AND token = ?", candidateId, link.split("/").at(-1)!)[0]!;
  const alike = "candidateId = ? AND id <> ? AND type = ? AND surveyId IS ? AND quizId IS ?";
  const letters = `messageType = 'sent' AND instr(message, ?) AND chatId IN (SELECT owner FROM ${linkRows(messageChat, "candidates")} WHERE linked = ?)`;
  for (const earlier of store.find(token, alike, candidateId, given.id, given.type, given.surveyId, given.quizId))
    if (store.find(message, letters, earlier.token, candidateId).some(({ to }) => !isSameAddress(to, address)))
      store.remove(token, earlier.id);
}
