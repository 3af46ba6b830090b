import { CommentFilled, CommentRegular } from "@fluentui/react-icons";
import { memo } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { lightTooltip } from "#kit/feedback/lightTooltip.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { nameIdOf } from "#kit/menu/nameId.ts";
import { DateTimeText } from "#kit/text/DateTimeText.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import type { PostEntry } from "../store.ts";
import { PostMenu } from "./PostMenu.tsx";
import { PostPoster } from "./PostPoster.tsx";
import { PostReactions } from "./PostReactions.tsx";
import { useWallSettings } from "./useWallSettings.ts";

export type PostCardProps = {
  post: PostEntry;
  /** Whether the comments of the post are open beside the wall. */
  isOpen: boolean;
  onShowComments: (id: Id) => void;
  /**
   * Permissions that the user needs to copy and delete posts. Only the author and the company's owner can edit a post then. If omitted,
   * nothing is checked: users who manage the wall can edit, copy and delete all posts.
   */
  permissions?: readonly Permission[];
  /** Returns the URL of a post's form. If omitted, it is that of the news wall. */
  editUrl?: (id: Id) => string;
  /** Reloads a post after its reactions changed. */
  onReaction: (id: Id) => unknown;
  onRemove: (id: Id) => unknown;
  /** Whether posts of the wall can have reactions and comments. If omitted, the company's settings for the news wall apply. */
  allowReactions?: boolean;
  allowComments?: boolean;
};

/** Shows a post. */
export const PostCard = memo(function PostCard({ post, isOpen, onShowComments, ...rest }: PostCardProps) {
  const { permissions, editUrl, onReaction, onRemove, allowReactions, allowComments } = rest;
  const { t } = useTranslation("posts");
  const { user, text } = post;
  const wallSettings = useWallSettings({ allowReactions, allowComments });
  return (
    <article
      aria-labelledby={nameIdOf(post.id)}
      className={`rounded-lg border bg-surface ${isOpen ? "border-accent-focus shadow-[0_0_0_1px_var(--accent-focus)]" : "border-line"}`}
    >
      <header className="flex h-15 items-center gap-2 px-4 sm:px-5">
        <InitialsAvatar text={user?.name} fileId={user?.avatar} className="size-8 text-xs" />
        <div id={nameIdOf(post.id)} className="min-w-0 flex-1 leading-4">
          <OverflowText className="font-semibold text-ink">{user?.name ?? t("posts:components.card.deletedEmployee")}</OverflowText>
          <OverflowText className="text-xs text-muted">{user?.position?.name}</OverflowText>
        </div>
        <Age timestamp={post.createdAt} />
        <span className="-mr-3 flex empty:hidden">
          <PostMenu {...{ post, permissions, editUrl, onRemove }} />
        </span>
      </header>
      <PostPoster post={post} />
      <MarkdownViewer text={text} className="px-4 text-base leading-6 sm:px-5" />
      <footer className="flex min-h-13 flex-wrap items-center justify-end gap-1 px-2 pt-1 pb-2 sm:pt-2 sm:pr-3 sm:pb-3 sm:pl-5">
        {wallSettings.reactions && <PostReactions post={post} onReaction={onReaction} />}
        {wallSettings.comments && <Comments count={post.comments?.count ?? 0} isOpen={isOpen} onClick={() => onShowComments(post.id)} />}
      </footer>
    </article>
  );
});

function Age({ timestamp }: { timestamp: string }) {
  const { timezone } = useTimezone();
  return (
    <time
      dateTime={timestamp}
      className="text-xs whitespace-nowrap text-muted"
      {...lightTooltip(() => <DateTimeText value={timestamp} timezone={timezone} />)}
    >
      <RelativeTimeText value={timestamp} timezone={timezone} />
    </time>
  );
}

/** Highest number shown; larger ones appear as "99+", and 0 is hidden. */
const maxCount = 99;

function Comments({ count, isOpen, onClick }: { count: number; isOpen: boolean; onClick: () => void }) {
  const { t } = useTranslation("posts");
  const label = t("posts:components.card.tooltip.comments");
  const Icon = isOpen ? CommentFilled : CommentRegular;
  return (
    <button
      type="button"
      aria-label={count ? `${label}: ${count}` : label}
      aria-expanded={isOpen}
      onClick={onClick}
      className={`flex h-8 items-center gap-1.5 rounded-md px-2 text-xs font-semibold hover:bg-hover max-sm:h-10 max-sm:min-w-10 max-sm:justify-center ${isOpen ? "text-accent-ink" : "text-muted hover:text-ink"}`}
      {...lightTooltip(() => label)}
    >
      <Icon fontSize={20} />
      {count > maxCount ? `${maxCount}+` : count || null}
    </button>
  );
}
