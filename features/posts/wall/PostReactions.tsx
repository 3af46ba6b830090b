import { useState } from "react";
import { EmojiButton } from "../emoji/EmojiButton.tsx";
import { useReactions } from "../store.ts";
import type { PostCardProps } from "./PostCard.tsx";
import { applyPendingReactions, type PendingReactions } from "./applyPendingReactions.ts";

/** Shows the reactions to a post. A click on a reaction adds the user's own or removes it; the emoji picker only adds reactions. */
export function PostReactions({ post, onReaction }: Pick<PostCardProps, "post" | "onReaction">) {
  const { toggle } = useReactions();
  const [pending, setPending] = useState<PendingReactions>({});
  const shown = applyPendingReactions(post.reactions ?? [], pending);

  async function setReaction(text: string, isActive: boolean) {
    // ignores the second click of a double click, which would remove the reaction
    if (text in pending) return;
    setPending((others) => ({ ...others, [text]: isActive }));
    await toggle({ text, entityId: post.id });
    await onReaction(post.id);
    setPending(({ [text]: _, ...others }) => others);
  }
  function addReaction(text: string) {
    const isAlreadyAdded = shown.some((one) => one.text === text && one.selfReaction);
    if (!isAlreadyAdded) void setReaction(text, true);
  }
  return (
    <>
      {shown.map(({ text, count, selfReaction }) => (
        <button
          key={text}
          type="button"
          aria-pressed={selfReaction}
          onClick={() => void setReaction(text, !selfReaction)}
          className={`flex h-7 items-center gap-1.5 rounded-full border pr-2.5 pl-2 text-xs font-semibold hover:bg-hover max-sm:h-10 max-sm:pr-3.5 max-sm:pl-2.5 ${
            selfReaction ? "border-accent-focus text-accent-ink" : "border-line hover:border-edge"
          }`}
        >
          <span className="font-emoji text-[16px]/5 font-normal">{text}</span>
          {count}
        </button>
      ))}
      <EmojiButton onSelect={addReaction} />
    </>
  );
}
