import { useState } from "react";
import type { ReactionSummary } from "#common/records/post.ts";
import { EmojiButton } from "../emoji/EmojiButton.tsx";
import { useReactions } from "../store.ts";
import type { PostCardProps } from "./PostCard.tsx";

type Shown = Pick<ReactionSummary, "text" | "count" | "selfReaction">;
/** Whether somebody wants an emoji to stand there, until the service has said so. */
type Wishes = Readonly<Record<string, boolean>>;

/** The reactions as they will be: a press is seen at once, however far away the service is. */
export function withWishes(reactions: readonly Shown[], wishes: Wishes): Shown[] {
  const known = reactions.map(({ text, count, selfReaction }) => {
    const isWanted = wishes[text] ?? selfReaction;
    return { text, count: count + Number(isWanted) - Number(selfReaction), selfReaction: isWanted };
  });
  const added = Object.keys(wishes).filter((text) => wishes[text] && !reactions.some((one) => one.text === text));
  return [...known.filter(({ count }) => count > 0), ...added.map((text) => ({ text, count: 1, selfReaction: true }))];
}

/** What was given to a post. A press on an emoji gives it too, or takes one's own back; the picker only adds. */
export function PostReactions({ post, onReaction }: Pick<PostCardProps, "post" | "onReaction">) {
  const { toggle } = useReactions();
  const [wishes, setWishes] = useState<Wishes>({});
  const shown = withWishes(post.reactions ?? [], wishes);

  async function react(text: string, isWanted: boolean) {
    // pressed twice, it would be taken back at once
    if (text in wishes) return;
    setWishes((others) => ({ ...others, [text]: isWanted }));
    await toggle({ text, entityId: post.id });
    await onReaction(post.id);
    setWishes(({ [text]: _, ...others }) => others);
  }
  return (
    <>
      {shown.map(({ text, count, selfReaction }) => (
        <button
          key={text}
          type="button"
          aria-pressed={selfReaction}
          onClick={() => void react(text, !selfReaction)}
          className={`flex h-7 items-center gap-1.5 rounded-full border pr-2.5 pl-2 text-xs font-semibold hover:bg-hover max-sm:h-10 max-sm:pr-3.5 max-sm:pl-2.5 ${
            selfReaction ? "border-accent-focus text-accent-ink" : "border-line hover:border-edge"
          }`}
        >
          <span className="font-emoji text-[16px]/5 font-normal">{text}</span>
          {count}
        </button>
      ))}
      <EmojiButton onChoose={(text) => !shown.some((one) => one.text === text && one.selfReaction) && void react(text, true)} />
    </>
  );
}
