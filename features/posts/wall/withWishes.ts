import type { ReactionSummary } from "#common/records/post.ts";

type Shown = Pick<ReactionSummary, "text" | "count" | "selfReaction">;
/** Reactions that the user has added (true) or removed (false), until the service responds. */
export type PendingReactions = Readonly<Record<string, boolean>>;

/** Applies pending reactions, so that a click is visible immediately. */
export function applyPendingReactions(reactions: readonly Shown[], wishes: PendingReactions): Shown[] {
  const known = reactions.map(({ text, count, selfReaction }) => {
    const isWanted = wishes[text] ?? selfReaction;
    return { text, count: count + Number(isWanted) - Number(selfReaction), selfReaction: isWanted };
  });
  const added = Object.keys(wishes).filter((text) => wishes[text] && !reactions.some((one) => one.text === text));
  return [...known.filter(({ count }) => count > 0), ...added.map((text) => ({ text, count: 1, selfReaction: true }))];
}
