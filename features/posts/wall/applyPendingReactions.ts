import type { JoinedReactionSummary } from "../joins.ts";

/** All reactions to a post with the same emoji, as shown on its card. */
type Reactions = { text: string; count: number; selfReaction: boolean };
/** Reactions that the user has added (true) or removed (false), until the service responds. */
export type PendingReactions = Readonly<Record<string, boolean>>;

/** Returns the reactions to show, oldest first. Applies pending ones, so that a click is visible immediately. */
export function applyPendingReactions(summaries: readonly JoinedReactionSummary[], pending: PendingReactions): Reactions[] {
  const reactions = summaries
    .flatMap(({ entity, ...rest }) => (entity ? { ...rest, ...entity } : []))
    .toSorted((one, other) => one.createdAt.localeCompare(other.createdAt));
  const existing = reactions.map(({ text, count, selfReaction }) => {
    const isActive = pending[text] ?? selfReaction;
    return { text, count: count + Number(isActive) - Number(selfReaction), selfReaction: isActive };
  });
  const added = Object.keys(pending).filter((text) => pending[text] && !reactions.some((one) => one.text === text));
  return [...existing.filter(({ count }) => count > 0), ...added.map((text) => ({ text, count: 1, selfReaction: true }))];
}
