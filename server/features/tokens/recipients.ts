import type { Id } from "#common/api.ts";
import type { Token } from "#common/records/token.ts";
import type { Cause } from "../../engine/call.ts";
import { broadcastCandidate } from "../candidates/public.ts";
import { broadcastUser } from "../users/public.ts";

/** A person whose page shows a link. */
export type LinkRecipient = { id: Id; kind: "user" | "candidate" };

export const recipientsOf = ({ userId, candidateId }: Pick<Token, "userId" | "candidateId">): LinkRecipient[] => [
  ...(userId ? [{ id: userId, kind: "user" as const }] : []),
  ...(candidateId ? [{ id: candidateId, kind: "candidate" as const }] : []),
];

const maxBroadcasts = 25;

/**
 * Notifies the pages of people that their links were added or removed. With too many recipients it does nothing, since pages would reload
 * all of them one by one.
 */
export function broadcastRecipients(cause: Cause, recipients: readonly LinkRecipient[]): void {
  if (recipients.length > maxBroadcasts) return;
  for (const { id, kind } of recipients) {
    if (kind === "user") broadcastUser(cause, id);
    else broadcastCandidate(cause, id);
  }
}
