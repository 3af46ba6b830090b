import type { Id } from "#common/api.ts";
import type { Token } from "#common/records/token.ts";
import type { Cause } from "../../engine/call.ts";
import { broadcastCandidate } from "../candidates/public.ts";
import { announceUser } from "../users/public.ts";

/** A person whose page shows a link. */
export type Holder = { id: Id; kind: "user" | "candidate" };

export const holdersOf = ({ userId, candidateId }: Pick<Token, "userId" | "candidateId">): Holder[] => [
  ...(userId ? [{ id: userId, kind: "user" as const }] : []),
  ...(candidateId ? [{ id: candidateId, kind: "candidate" as const }] : []),
];

/** Maximum number of people to notify pages about one by one, since these reload each of them. */
const fewPeople = 25;

/** Notifies the pages of people that their links were added or removed. */
export function announceHolders(cause: Cause, holders: readonly Holder[]): void {
  if (holders.length > fewPeople) return;
  for (const { id, kind } of holders) (kind === "user" ? announceUser : broadcastCandidate)(cause, id);
}
